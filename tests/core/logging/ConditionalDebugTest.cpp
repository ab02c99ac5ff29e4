/*
 * Checks that each logging call writes one line, at its own level and in the order of the calls.
 */
#include <gtest/gtest.h>

#define ENABLE_LOGS
#include "core/logging/ConditionalDebug.h"

namespace Core {
namespace {

// The switch is defined above the include, since a macro defined later could not affect the
// header.
TEST(ConditionalDebugTest, ABuildWithTheSwitchWritesEachLineAtItsLevel) {
  using Lines = std::vector<std::pair<LogKind, std::string>>;
  Lines lines;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { lines.emplace_back(line.Kind, line.Text); });
  ConditionalDebug::Log([] { return "a"; });
  ConditionalDebug::LogWarning([] { return "b"; });
  ConditionalDebug::LogError([] { return "c"; });
  EXPECT_EQ(lines, (Lines{{LogKind::Information, "a"}, {LogKind::Warning, "b"}, {LogKind::Error, "c"}}));
}

}  // namespace
}  // namespace Core
