#include "engine/platform/Device.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/platform/Application.h"
#include "TemporaryFolder.h"

using namespace Engine;

namespace {

TEST(DeviceTest, KeepsItsIdInTheUserFolderThatTheStartMakes) {
  TemporaryFolder folder;
  Application::Start({"1.0", 1, folder.Path / "deeper"});
  std::string id = Device::Id();
  EXPECT_EQ(id.size(), 36u);
  EXPECT_TRUE(folder.Read("deeper/device").ends_with("\n" + id));
}

TEST(DeviceTest, KnowsItsSystem) {
  EXPECT_EQ(Device::Family(), SystemFamily::Linux);
  EXPECT_GT(Device::MemoryMegabytes(), 100);
  EXPECT_NE(Device::System().find("Linux"), std::string::npos);
}

TEST(ApplicationTest, OpensWebAddressesOnly) {
  for (const char* address : {"file:///etc/passwd", "", "--help", "javascript:1"})
    EXPECT_THROW(Application::OpenAddress(address), std::invalid_argument) << address;
}

TEST(ApplicationTest, AnErrorTellsWhichCallsLedToIt) {
  Application::Start({"1.0", 1, testing::TempDir()});
  std::string stack;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { stack = line.Stack; });
  Log::Error("a test of errors");
  EXPECT_NE(stack.find("main"), std::string::npos) << stack;
}

}  // namespace
