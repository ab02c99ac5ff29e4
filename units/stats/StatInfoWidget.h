#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "units/stats/StatsService.h"

namespace Features::Units {

/// One line of a list of stats: its name, and its value as it is at this moment.
class StatInfoWidget : public Component {
public:
  struct SetupData {
    Text StatName;
    StatsService::LiveText Stat;
  };
  void Setup(const SetupData& setupData);
  /// For a value that stays as it is.
  void Setup(const Text& statName, std::string value);

  RECORD(_title, _value)

private:
  void UpdateValue(const std::string& value) { _value->Text = value; }

  Handle<TextLabel> _title;
  Handle<TextLabel> _value;
  Subscriptions _subscriptions;
};

}  // namespace Features::Units
