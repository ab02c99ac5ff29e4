#pragma once
#include "engine/ui/graphics/Image.h"
#include "ui/builder/UIBuilderService.h"
#include "units/combat/AttackController.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// The red edge of the screen.
class DamageVignette : public UIBuilder::WidgetBase {
public:
  float Fade() const { return _image->Tint.A; }
  void SetFade(float fade);

  RECORD(_image)

private:
  Handle<Image> _image;
};

/// Lets the player feel how much the hero is hurt: the edge of the screen reddens as his health falls, and flares up
/// with each wound.
class PlayerDamageController {
public:
  PlayerDamageController(AttackController& attackController, const HeroUnitSelectionService& heroUnitSelectionService,
                         EngineWrappers::WorldUpdate& worldUpdate, UIBuilder::UIBuilderService& uiBuilderService);

private:
  void OnUnitDamaged(const Wound& wound);
  void OnUpdate();

  const HeroUnitSelectionService& _heroUnitSelectionService;
  Handle<DamageVignette> _vignette;
  float _lastDamageTime = std::numeric_limits<float>::lowest();
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
