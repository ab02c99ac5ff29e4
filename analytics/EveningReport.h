#pragma once
#include "analytics/IAnalyticsSdk.h"
#include "engine/platform/LineFile.h"

namespace Features::Analytics {

/// Writes the analytics events of this run to a file in the user folder, one per line. Nothing is sent anywhere.
class EveningReport : public IAnalyticsSdk {
public:
  static constexpr const char* FileName = "evening.txt";

  void Initialize() override;
  void SetExternalUserId(std::string_view userId) override;
  void NewDesignEvent(std::string_view id, float value) override;
  void NewResourceEvent(ResourceFlow flow, std::string_view currency, float amount, std::string_view itemType,
                        std::string_view itemId) override;

private:
  void Tell(std::string_view event);

  std::optional<LineFile> _file;
};

}  // namespace Features::Analytics
