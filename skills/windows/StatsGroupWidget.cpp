#include "skills/windows/StatsGroupWidget.h"

#include "core/reactive/Follow.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Player::Skills::Views {

DESCRIBE(StatsGroupWidget)

void StatsGroupWidget::Setup(const SetupData& setupData) {
  _description->Text = setupData.Description;
  const IReadOnlyPlayerStatsModel& player = setupData.PlayerStatsModel;
  std::optional<Units::StatId> attribute;
  for (size_t i = 0; i < player.Stats().size(); i++) {
    const Units::StatModel& stat = player.Stats()[i];
    if (std::ranges::count(setupData.Stats, stat.Id) == 0) continue;
    Instantiate(*_statWidgetPrefab, *_statsRoot).Setup(stat, &player.NextStats()[i]);
    if (stat.Base && !attribute) attribute = stat.Id;
  }

  Follow(player.StatPoints(), _subscriptions,
         [this, attribute](int32_t points) { _upgrade->Interactable = attribute && points > 0; });
  if (attribute) {
    _upgrade->GetObject().SetName(std::string(EnumName(*attribute)));
    _upgrade->Clicked.Subscribe(_subscriptions, [this, attribute] { OnUpgrade.Raise(*attribute); });
  }
}

}  // namespace Features::Player::Skills::Views
