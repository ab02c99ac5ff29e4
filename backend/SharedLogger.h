#pragma once
#include "core/logging/SharedLogger.h"
#include "engine/base/Log.h"

namespace Network {

/// Forwards the log messages of the shared rules to the game's log.
class SharedLogger : public Shared::Logging::ISharedLogger {
public:
  void WriteLog(const std::string& log) override { Log::Write(LogKind::Information, log); }
  void WriteLogWarning(const std::string& warning) override { Log::Write(LogKind::Warning, warning); }
  void WriteLogError(const std::string& error) override { Log::Write(LogKind::Error, error); }
};

}  // namespace Network
