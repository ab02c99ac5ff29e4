#pragma once

namespace Network::Shared::Logging {

/// Where shared rules write their lines: they run on servers too, which have no engine log.
class ISharedLogger {
public:
  virtual ~ISharedLogger() = default;
  virtual void WriteLog(const std::string& log) = 0;
  virtual void WriteLogWarning(const std::string& warning) = 0;
  virtual void WriteLogError(const std::string& error) = 0;
};

/// Keeps quiet.
class SharedLoggerStub : public ISharedLogger {
public:
  void WriteLog(const std::string&) override {}
  void WriteLogWarning(const std::string&) override {}
  void WriteLogError(const std::string&) override {}
};

}  // namespace Network::Shared::Logging
