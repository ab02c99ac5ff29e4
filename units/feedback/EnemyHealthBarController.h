#pragma once
#include "core/localization/LocalizationService.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/UIBuilderService.h"
#include "units/combat/AttackController.h"
#include "units/feedback/FillController.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// The name and the health of one enemy.
class EnemyHealthWidget : public UIBuilder::WidgetBase {
public:
  void UpdateWidget(float healthShare, const Text& name);

  RECORD(_name, _fill)

private:
  Handle<TextLabel> _name;
  Handle<Image> _fill;
};

/// Shows whom the hero is fighting: the one he has struck last, until that one dies or is left behind.
class EnemyHealthBarController {
public:
  EnemyHealthBarController(AttackController& attackController, const Units::UnitsService& unitsService,
                           const HeroUnitSelectionService& heroUnitSelectionService,
                           UIBuilder::UIBuilderService& uiBuilderService,
                           const LocalizationService& localizationService, EngineWrappers::WorldUpdate& worldUpdate);

private:
  void OnUnitDamaged(const Wound& wound);
  void OnUpdate();

  const HeroUnitSelectionService& _heroUnitSelectionService;
  const Units::UnitsService& _unitsService;
  const LocalizationService& _localizationService;
  Handle<EnemyHealthWidget> _widget;
  UnitId _currentDisplayUnitId;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
