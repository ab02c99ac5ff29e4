/*
 * Turns the hero's health and his latest wound into the strength of the vignette. The damage event
 * just stores a time. The update then derives a target from that time and the current health, and
 * moves the vignette toward it, so the two handlers share nothing but _lastDamageTime.
 */
#include "units/feedback/PlayerDamageController.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "rendering/postprocessing/PostprocessingController.h"

namespace Features::Player {

namespace {

// Both values must change together, because OnUpdate reads back just the texture fade as the
// present strength of the two.
void SetVignetteFade(Rendering::PostprocessingSettings& picture, float fade) {
  picture.VignetteColor.A = picture.VignetteTextureFade = fade;
}

}  // namespace

PlayerDamageController::PlayerDamageController(AttackController& attackController,
                                               const HeroUnitSelectionService& heroUnitSelectionService,
                                               EngineWrappers::WorldUpdate& worldUpdate,
                                               const Camera::IGameCamera& gameCamera)
    : _heroUnitSelectionService(heroUnitSelectionService), _gameCamera(gameCamera) {
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &PlayerDamageController::OnUnitDamaged);
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &PlayerDamageController::OnUpdate);
  if (auto* picture = _gameCamera.PostprocessingController()) SetVignetteFade(picture->Settings(), 0);
}

void PlayerDamageController::OnUnitDamaged(const Wound& wound) {
  // Wounds that take no health leave the time alone, so they cause no flare.
  if (wound.Target == _heroUnitSelectionService.SelectedHeroId() && wound.Damage > 0) _lastDamageTime = Clock::Time();
}

void PlayerDamageController::OnUpdate() {
  constexpr float Strongest = 0.95f;
  constexpr float FlareTime = 0.2f, FlareStrength = 1.25f, WeakestFlare = 0.2f;
  constexpr float Speed = 6, FlareSpeed = 12;
  auto hero = _heroUnitSelectionService.Hero();
  auto* picture = _gameCamera.PostprocessingController();
  if (!hero || !picture) return;
  float share = hero->RuntimeStats[Units::RuntimeStatId::Health].Share();
  // Squaring the share keeps the edge faint while health is high: a share of 0.9 gives about 0.18,
  // 0.5 gives 0.71 and 0 gives 0.95.
  float target = Strongest * Clamp01(1 - share * share);
  bool isFlaring = Clock::Time() - _lastDamageTime < FlareTime;
  // At full health the target is 0, so the floor of 0.2 is what makes a wound visible there.
  if (isFlaring) target = std::max(FlareStrength * target, WeakestFlare);
  float fade = picture->Settings().VignetteTextureFade;
  // The step is a part of the remaining gap: at 60 frames per second a tenth of it, or a fifth
  // during a flare.
  SetVignetteFade(picture->Settings(), Lerp(fade, target, Clock::Delta() * (isFlaring ? FlareSpeed : Speed)));
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::PlayerDamageController>;
