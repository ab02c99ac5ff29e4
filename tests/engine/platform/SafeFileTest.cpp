#include "engine/platform/SafeFile.h"

#include <gtest/gtest.h>

#include "TemporaryFolder.h"

namespace Engine {
namespace {

TEST(SafeFileTest, WhatCannotBeReadIsNotTakenForBroken) {
  TemporaryFolder folder;
  SafeFile file(folder.Path / "save");
  std::filesystem::create_directory(folder.Path / "save");  // which nobody can read, not even the system's own user
  EXPECT_THROW(file.Read([](const std::string&) {}), std::runtime_error);
  EXPECT_TRUE(std::filesystem::exists(folder.Path / "save"));
}

}  // namespace
}  // namespace Engine
