#pragma once

namespace Features::Analytics {

/// Which way a currency goes: to the player or away from him.
enum class ResourceFlow { Source, Sink };

/// The destination of analytics events.
class IAnalyticsSdk {
public:
  virtual ~IAnalyticsSdk() = default;

  virtual void Initialize() = 0;
  virtual void SetExternalUserId(std::string_view userId) = 0;
  virtual void NewDesignEvent(std::string_view id, float value) = 0;
  virtual void NewResourceEvent(ResourceFlow flow, std::string_view currency, float amount, std::string_view itemType,
                                std::string_view itemId) = 0;
};

}  // namespace Features::Analytics
