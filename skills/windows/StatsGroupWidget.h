#pragma once
#include "engine/ui/controls/Button.h"
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "units/stats/MercenaryStatWidget.h"

namespace Features::Player::Skills::Views {

using Model::IReadOnlyPlayerStatsModel;

/// An attribute with all that depends on it, and the button that spends a point on it.
class StatsGroupWidget : public Component {
public:
  struct SetupData {
    std::string Description;
    std::vector<Units::StatId> Stats;
    const IReadOnlyPlayerStatsModel& PlayerStatsModel;
  };

  /// The player spends a point on the attribute.
  Event<Units::StatId> OnUpgrade;

  void Setup(const SetupData& setupData);

  RECORD(_statWidgetPrefab, _description, _statsRoot, _upgrade)

private:
  const Units::MercenaryStatWidget* _statWidgetPrefab = nullptr;
  Handle<TextLabel> _description;
  Handle<Transform> _statsRoot;
  Handle<Button> _upgrade;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Views
