#include "units/feedback/HUDUIService.h"

#include "core/container/Service.h"

namespace Features::Player {

using Units::RuntimeStatId;

HUDUIService::HUDUIService(const Units::UnitsService& unitsService,
                           const HeroUnitSelectionService& heroUnitSelectionService,
                           UIBuilder::UIBuilderService& uiBuilderService, PlayerLevelService& playerLevelService,
                           const HUDConfig& hudConfig, const LocalizationService& localizationService)
    : _playerLevelService(playerLevelService),
      _levelText(localizationService.Localize(hudConfig.LevelLocalizationKey)),
      _view(uiBuilderService.BuildWidget<HUDView>("PlayerHUD", UIBuilder::WidgetGroup::HUD, 2)) {
  Units::UnitRuntimeStats& stats = unitsService.GetRuntimeStats(heroUnitSelectionService.SelectedHeroId());
  Units::RuntimeStat& health = stats[RuntimeStatId::Health];
  Units::RuntimeStat& mana = stats[RuntimeStatId::Mana];
  health.OnChange().Subscribe(_subscriptions, [this, &health](float value) {
    if (_view) _view->UpdateHealth(ShareOf(value, health.MaxValue()), false);
  });
  mana.OnChange().Subscribe(_subscriptions, [this, &mana](float value) {
    if (_view) _view->UpdateMana(ShareOf(value, mana.MaxValue()), false);
  });
  playerLevelService.ExperienceUpdated.Subscribe(_subscriptions,
                                                 [this](int32_t experience) { ShowExperience(experience, false); });
  playerLevelService.NewLevelAchieved.Subscribe(_subscriptions, [this](int32_t level) { ShowLevel(level, false); });

  ShowLevel(playerLevelService.Level(), true);
  ShowExperience(playerLevelService.Experience(), true);
  _view->UpdateHealth(ShareOf(health.MaxValue(), health.MaxValue()), true);
  _view->UpdateMana(ShareOf(mana.MaxValue(), mana.MaxValue()), true);
}

void HUDUIService::ShowLevel(int32_t level, bool immediate) {
  if (_view) _view->UpdateLevel(fmt::format("{}{}", _levelText, level), immediate);
}

void HUDUIService::ShowExperience(int32_t experience, bool immediate) {
  if (_view)
    _view->UpdateExperience(ShareOf(float(experience), float(_playerLevelService.NextLevelMaxExperience())), immediate);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HUDUIService>;
