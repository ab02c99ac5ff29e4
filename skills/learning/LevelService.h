/*
 * Declares a service that is driven by events alone: once it is constructed, its private handlers
 * do the work and nobody has to call it. It keeps references to the services that the handlers
 * use, so those must outlive it.
 */
#pragma once
#include "backend/IBackendService.h"
#include "core/localization/LocalizationService.h"
#include "core/pool/ComponentsPoolService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/notifications/DemoLevelUpWidget.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"

namespace Features::Leveling {

/// Reports the party's kills to the shared rules, which award experience, and shows the level-up banner and effect.
class LevelService {
public:
  using HUDConfig = Network::Shared::Configs::HUD::HUDConfig;
  using PlayerLevelService = Backend::Shared::Services::PlayerExperience::PlayerLevelService;

  LevelService(Death::DeathService& deathService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
               const Units::UnitsService& unitsService, Core::ComponentsPoolService& componentsPoolService,
               UIBuilder::UIBuilderService& uiBuilderService, PlayerLevelService& playerLevelService,
               Network::IBackendService& backendService, const HUDConfig& hudConfig,
               const LocalizationService& localizationService, const Player::Party& party);

private:
  void OnUnitDied(const Player::Kill& kill);
  void OnNewLevelAchieved(int32_t level);

  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const Units::UnitsService& _unitsService;
  Core::ComponentsPoolService& _componentsPoolService;
  Network::IBackendService& _backendService;
  const Player::Party& _party;
  const Text _newLevelText;
  // An id stays here for the life of the service, and OnUnitDied adds it before the kill is
  // reported.
  std::unordered_set<Units::UnitId> _gainedExperienceUnits;  // a revived unit gives no experience again
  // OnNewLevelAchieved goes on without the banner if this is empty.
  Handle<Level::DemoLevelUpWidget> _widget;
  // Members are destroyed in reverse order, so this one stays last: the handlers are released
  // before the members that they use.
  Subscriptions _subscriptions;
};

}  // namespace Features::Leveling
