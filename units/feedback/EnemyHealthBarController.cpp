#include "units/feedback/EnemyHealthBarController.h"

#include "core/container/Service.h"
#include "engine/scene/PartField.h"

namespace Features::Player {

using Units::RuntimeStatId;

DESCRIBE(EnemyHealthWidget)

void EnemyHealthWidget::UpdateWidget(float healthShare, const Text& name) {
  _name->Text = name.Value();
  _fill->FillAmount = healthShare;
}

EnemyHealthBarController::EnemyHealthBarController(AttackController& attackController,
                                                   const Units::UnitsService& unitsService,
                                                   const HeroUnitSelectionService& heroUnitSelectionService,
                                                   UIBuilder::UIBuilderService& uiBuilderService,
                                                   const LocalizationService& localizationService,
                                                   EngineWrappers::WorldUpdate& worldUpdate)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _unitsService(unitsService),
      _localizationService(localizationService),
      _widget(uiBuilderService.BuildWidget<EnemyHealthWidget>("EnemyHealthBar", UIBuilder::WidgetGroup::HUD, 2)) {
  _widget->GetObject().SetActive(false);
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &EnemyHealthBarController::OnUnitDamaged);
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &EnemyHealthBarController::OnUpdate);
}

void EnemyHealthBarController::OnUnitDamaged(const Wound& wound) {
  if (wound.Attacker != _heroUnitSelectionService.SelectedHeroId() && wound.Target != _currentDisplayUnitId) return;
  auto target = _unitsService.TryGetUnit(wound.Target);
  if (!target || !_widget) return;
  const Units::RuntimeStat& health = target->RuntimeStats[RuntimeStatId::Health];
  _widget->GetObject().SetActive(health.Value() > 0);
  _widget->UpdateWidget(health.Share(), _localizationService.Localize(target->Data.NameLocalizationKey));
  _currentDisplayUnitId = wound.Target;
}

void EnemyHealthBarController::OnUpdate() {
  constexpr float MaxRange = 20;
  auto hero = _heroUnitSelectionService.Hero();
  auto enemy = _unitsService.TryGetUnit(_currentDisplayUnitId);
  if (!hero || !enemy || !_widget) return;
  if (glm::distance(hero->Position(), enemy->Position()) <= MaxRange) return;
  _widget->GetObject().SetActive(false);
  _currentDisplayUnitId = nullptr;
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::EnemyHealthBarController>;
