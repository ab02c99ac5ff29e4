#pragma once

namespace Network::Shared::Logging {

/// The logger of the shared rules: they run on servers too, which have no engine log.
class ISharedLogger {
public:
  virtual ~ISharedLogger() = default;
  virtual void WriteLog(const std::string& log) = 0;
  virtual void WriteLogWarning(const std::string& warning) = 0;
  virtual void WriteLogError(const std::string& error) = 0;
};

/// Discards everything.
class SharedLoggerStub : public ISharedLogger {
public:
  void WriteLog(const std::string&) override {}
  void WriteLogWarning(const std::string&) override {}
  void WriteLogError(const std::string&) override {}
};

}  // namespace Network::Shared::Logging
