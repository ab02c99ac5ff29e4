#pragma once
#include "core/localization/LocalizationService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "units/combat/AttackController.h"
#include "units/feedback/ChangeStatTextController.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// The floating texts over the hero: for a missed attack, and for items that he picks up automatically.
class HeroTextsController {
public:
  using AttackConfig = Network::Shared::Configs::Attack::AttackConfig;
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  HeroTextsController(AttackController& attackController, PlayerInventoryService& playerInventoryService,
                      const HeroUnitSelectionService& heroUnitSelectionService,
                      ChangeStatTextController& changeStatTextController, const AttackConfig& attackConfig,
                      const PlayerConfig& playerConfig, const LocalizationService& localizationService);

private:
  void OnAttackMissed(const UnitId& attackerId);
  void OnItemTaken(const ItemInstance& item);
  void Show(std::string text, const Color& color);

  const HeroUnitSelectionService& _heroUnitSelectionService;
  ChangeStatTextController& _changeStatTextController;
  const AttackConfig& _attackConfig;
  const PlayerConfig& _playerConfig;
  const LocalizationService& _localizationService;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
