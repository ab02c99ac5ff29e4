#include "units/feedback/HeroTextsController.h"

#include "core/container/Service.h"
#include "engine/base/Format.h"

namespace Features::Player {

HeroTextsController::HeroTextsController(AttackController& attackController,
                                         PlayerInventoryService& playerInventoryService,
                                         const HeroUnitSelectionService& heroUnitSelectionService,
                                         ChangeStatTextController& changeStatTextController,
                                         const AttackConfig& attackConfig, const PlayerConfig& playerConfig,
                                         const LocalizationService& localizationService)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _changeStatTextController(changeStatTextController),
      _attackConfig(attackConfig),
      _playerConfig(playerConfig),
      _localizationService(localizationService) {
  attackController.AttackMissed.Subscribe(_subscriptions, this, &HeroTextsController::OnAttackMissed);
  playerInventoryService.ItemTaken.Subscribe(_subscriptions, this, &HeroTextsController::OnItemTaken);
}

void HeroTextsController::OnAttackMissed(const UnitId& attackerId) {
  if (attackerId == _heroUnitSelectionService.SelectedHeroId())
    Show(_localizationService.Localize(_attackConfig.MissLocalizationKey), {0.5f, 0.5f, 0.5f, 1});
}

void HeroTextsController::OnItemTaken(const ItemInstance& item) {
  using Network::Shared::Configs::Items::Components::AutoGatherComponent;
  if (!item.GetComponent<AutoGatherComponent>()) return;
  // Despite its name, this field holds the text itself, not a key.
  Show(Format(_playerConfig.AutoGatherLocalizationKey.View(), item.Count(),
              _localizationService.LocalizeWords(item.NameLocalizationKey())),
       {1, 1, 1, 1});
}

void HeroTextsController::Show(std::string text, const Color& color) {
  if (auto hero = _heroUnitSelectionService.Hero())
    _changeStatTextController.AddChangeStatText(std::move(text), color, hero->View.HitEffectAttachPoint().Position(),
                                                false);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HeroTextsController>;
