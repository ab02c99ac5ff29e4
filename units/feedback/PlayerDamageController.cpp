#include "units/feedback/PlayerDamageController.h"

#include "core/container/Service.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "units/feedback/ProgressBar.h"

namespace Features::Player {

DESCRIBE(DamageVignette)

namespace {
constexpr int BehindAllElse = -1;  // it reddens the world, not what the player reads and touches
}

void DamageVignette::SetFade(float fade) {
  constexpr float Visible = 1 / 255.0f;
  _image->Tint.A = fade;
  _image->SetEnabled(fade >= Visible);  // what covers the screen is dear to draw
}

PlayerDamageController::PlayerDamageController(AttackController& attackController,
                                               const HeroUnitSelectionService& heroUnitSelectionService,
                                               EngineWrappers::WorldUpdate& worldUpdate,
                                               UIBuilder::UIBuilderService& uiBuilderService)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _vignette(uiBuilderService.BuildWidget<DamageVignette>("DamageVignette", UIBuilder::WidgetGroup::Vignette,
                                                             BehindAllElse)) {
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &PlayerDamageController::OnUnitDamaged);
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &PlayerDamageController::OnUpdate);
  _vignette->SetFade(0);
}

void PlayerDamageController::OnUnitDamaged(const Wound& wound) {
  if (wound.Target == _heroUnitSelectionService.SelectedHeroId() && wound.Damage > 0) _lastDamageTime = Clock::Time();
}

void PlayerDamageController::OnUpdate() {
  constexpr float Strongest = 0.95f;
  constexpr float FlareTime = 0.2f, FlareStrength = 1.25f, WeakestFlare = 0.2f;
  constexpr float Speed = 6, FlareSpeed = 12;
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero || !_vignette) return;
  const Units::RuntimeStat& health = hero->RuntimeStats[Units::RuntimeStatId::Health];
  float share = ShareOf(health.Value(), health.MaxValue());
  float target = Strongest * Clamp01(1 - share * share);
  bool isFlaring = Clock::Time() - _lastDamageTime < FlareTime;
  if (isFlaring) target = std::max(FlareStrength * target, WeakestFlare);
  _vignette->SetFade(Lerp(_vignette->Fade(), target, Clock::Delta() * (isFlaring ? FlareSpeed : Speed)));
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::PlayerDamageController>;
