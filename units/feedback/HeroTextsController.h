#pragma once
#include "core/localization/LocalizationService.h"
#include "units/feedback/ChangeStatTextController.h"
#include "units/hero/HeroInteractions.h"

namespace Features::Player {

/// The words that rise from the hero: a blow that struck nobody, and what he gathers in passing.
class HeroTextsController {
public:
  using AttackConfig = Network::Shared::Configs::Attack::AttackConfig;

  HeroTextsController(AttackController& attackController, HeroInteractions& heroInteractions,
                      const HeroUnitSelectionService& heroUnitSelectionService,
                      ChangeStatTextController& changeStatTextController, const AttackConfig& attackConfig,
                      const PlayerConfig& playerConfig, const LocalizationService& localizationService);

private:
  void OnAttackMissed(const UnitId& attackerId);
  void OnItemGathered(const ItemInstance& item);
  void Show(std::string text, const Color& color);

  const HeroUnitSelectionService& _heroUnitSelectionService;
  ChangeStatTextController& _changeStatTextController;
  const AttackConfig& _attackConfig;
  const PlayerConfig& _playerConfig;
  const LocalizationService& _localizationService;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
