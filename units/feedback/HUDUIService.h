#pragma once
#include "core/localization/LocalizationService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "ui/builder/UIBuilderService.h"
#include "units/feedback/HUDView.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/UnitsService.h"

namespace Features::Player {

/// Keeps the player's bars in step with the hero. They begin full.
class HUDUIService {
public:
  using HUDConfig = Network::Shared::Configs::HUD::HUDConfig;
  using PlayerLevelService = Backend::Shared::Services::PlayerExperience::PlayerLevelService;

  HUDUIService(const Units::UnitsService& unitsService, const HeroUnitSelectionService& heroUnitSelectionService,
               UIBuilder::UIBuilderService& uiBuilderService, PlayerLevelService& playerLevelService,
               const HUDConfig& hudConfig, const LocalizationService& localizationService);

  HUDView& View() const { return *_view; }
  void UpdateHealthColor(HealthColorType type) { _view->UpdateHealthColor(type); }

private:
  void ShowLevel(int32_t level, bool immediate);
  void ShowExperience(int32_t experience, bool immediate);

  const PlayerLevelService& _playerLevelService;
  const Text _levelText;
  Handle<HUDView> _view;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
