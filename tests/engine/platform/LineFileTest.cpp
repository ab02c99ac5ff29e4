#include "engine/platform/LineFile.h"

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>

#include <atomic>
#include <fstream>

#include "engine/base/Random.h"
#include "TemporaryFolder.h"

namespace Engine {
namespace {

using namespace std::chrono_literals;
using Time = std::chrono::steady_clock;

/// The progress of the process that the test kills, as the test reads it.
struct Progress {
  std::atomic<int> Added;
  std::array<std::atomic<Time::rep>, 1024> At;  // when each line was added
};

[[noreturn]] void AddLinesUntilKilled(const std::filesystem::path& path, Progress& progress) {
  LineFile file(path);
  for (size_t i = 0;; i++) {
    if (i == progress.At.size()) pause();
    file.Add(fmt::format("line {}", i));
    progress.At[i] = Time::now().time_since_epoch().count();
    progress.Added = int(i) + 1;
    std::this_thread::sleep_for(10ms);
  }
}

TEST(LineFileTest, WhoeverIsKilledLeavesEveryLineUpToASecondBefore) {
  constexpr int Programs = 100;
  TemporaryFolder folder;
  auto* progress = static_cast<Progress*>(
      mmap(nullptr, sizeof(Progress) * Programs, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  auto pathOf = [&](int i) { return folder.Path / fmt::format("{}.txt", i); };
  std::vector<pid_t> programs;
  for (int i = 0; i < Programs; i++) {
    programs.push_back(fork());
    if (programs.back() == 0) AddLinesUntilKilled(pathOf(i), progress[i]);
  }
  std::this_thread::sleep_for(1s);
  std::vector<Time::time_point> killedAt;
  for (pid_t program : programs) {
    std::this_thread::sleep_for(std::chrono::milliseconds(Random::Range(0, 10)));
    killedAt.push_back(Time::now());
    kill(program, SIGKILL);
    waitpid(program, nullptr, 0);
  }
  for (int i = 0; i < Programs; i++) {
    int written = 0;
    std::ifstream file(pathOf(i));
    for (std::string line; std::getline(file, line); written++) ASSERT_EQ(line, fmt::format("line {}", written));
    auto isDue = [&](Time::rep added) { return added < (killedAt[i] - 1s).time_since_epoch().count(); };
    auto added = std::span(progress[i].At).first(progress[i].Added);
    EXPECT_GE(written, std::ranges::count_if(added, isDue)) << "program " << i;
  }
  munmap(progress, sizeof(Progress) * Programs);
}

TEST(LineFileTest, WhatIsLeftAtTheEndIsWritten) {
  TemporaryFolder folder;
  for (int i = 0; i < 2; i++) {  // the second start begins anew
    LineFile file(folder.Path / "file.txt");
    for (int line = 0; line < 1000; line++) file.Add("line");
  }
  std::ifstream file(folder.Path / "file.txt");
  EXPECT_EQ(std::count(std::istreambuf_iterator<char>(file), {}, '\n'), 1000);
}

}  // namespace
}  // namespace Engine
