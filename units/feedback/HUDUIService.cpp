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
  health.OnChange().Subscribe(_subscriptions, [this, &health](float) {
    if (_view) _view->UpdateHealth(health.Share(), false);
  });
  mana.OnChange().Subscribe(_subscriptions, [this, &mana](float) {
    if (_view) _view->UpdateMana(mana.Share(), false);
  });
  playerLevelService.ExperienceUpdated.Subscribe(_subscriptions,
                                                 [this](int32_t experience) { ShowExperience(experience, false); });
  playerLevelService.NewLevelAchieved.Subscribe(_subscriptions, [this](int32_t level) { ShowLevel(level, false); });

  ShowLevel(playerLevelService.Level(), true);
  ShowExperience(playerLevelService.Experience(), true);
  _view->UpdateHealth(1, true);
  _view->UpdateMana(1, true);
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
