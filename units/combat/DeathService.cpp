/*
 * Switches units between living and dead, from spawn to despawn. Damage that leaves a living unit
 * without health leads to KillUnit, which halts it, plays its death, clears its Alive flag and
 * greys it. When that flag is set again, RestoreRevivedUnit undoes this. A unit's Life holds its
 * subscriptions and its colour fade, and is dropped when the unit despawns.
 */
#include "units/combat/DeathService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"

namespace Features::Death {

using Units::RuntimeStatId;
using Units::UnitInstance;
using Units::UnitReferenceContainer;

namespace {

constexpr Color DeadColor{0.5f, 0.5f, 0.5f, 1}, LivingColor{1, 1, 1, 1};
constexpr float FadeSeconds = 0.75f;

const PropertyId& ColorProperty() {
  static const PropertyId property("_Color");
  return property;
}

/// Darker colours also desaturate the part and dim its glow.
void SetColor(Renderer& part, const Color& color) {
  static const PropertyId grey("_Grey");
  part.Values.SetColor(ColorProperty(), color);
  // Maps the red channel to 0 for the living and 1 for the dead: a red of 0.75 gives 0.25 / 0.5 =
  // 0.5.
  part.Values.SetFloat(grey, (LivingColor.R - color.R) / (LivingColor.R - DeadColor.R));
}

/// Tints the body and the equipment worn over it, which includes many faces.
void SetColor(const UnitReferenceContainer& view, const Color& color) {
  for (const auto& part : view.DefaultRenderers())
    if (part.Renderer) SetColor(*part.Renderer, color);
  for (const auto& [slot, parts] : view.EquipmentSkinnedMeshes)
    for (const auto& part : parts)
      if (part) SetColor(*part, color);
}

// Takes the tint of the first body part that has one, so that a new fade continues from an
// interrupted one. An untinted unit counts as living.
Color GetColor(const UnitReferenceContainer& view) {
  for (const auto& part : view.DefaultRenderers())
    if (part.Renderer && part.Renderer->Values.Find(ColorProperty()))
      return part.Renderer->Values.GetColor(ColorProperty());
  return LivingColor;
}

const Text& PickOne(const List<Text>& texts) {
  // The result is a reference, so an empty list needs an object that outlives the call. Callers
  // test it with IsNone.
  static const Text None;
  return texts.empty() ? None : texts[size_t(Random::Range(0, static_cast<int>(texts.size())))];
}

}  // namespace

DeathService::DeathService(Units::UnitsService& unitsService, Player::AttackController& attackController)
    : _unitsService(unitsService) {
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &DeathService::OnUnitDamaged);
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &DeathService::OnUnitSpawned);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &DeathService::OnUnitDespawned);
  // Units that spawned before this service was built need their Life too.
  for (const UnitId& unitId : unitsService.Units()) OnUnitSpawned(unitId);
}

void DeathService::OnUnitSpawned(const UnitId& unitId) {
  auto& life = _lives[unitId] = std::make_unique<Life>();
  UnitInstance unit = _unitsService.GetUnitInstance(unitId);
  unit.RuntimeStats.Alive().OnChange().Subscribe(life->Changes, [this, unitId](bool alive) {
    if (alive) RestoreRevivedUnit(unitId);
  });
  unit.View.AnimatorProxy().ResetComplete().Subscribe(life->Changes, [this, unitId] { KeepDown(unitId); });
}

void DeathService::OnUnitDamaged(const Player::Wound& wound) {
  std::optional<UnitInstance> target = _unitsService.TryGetUnit(wound.Target);
  // The Alive check keeps further hits on a corpse from killing it again.
  if (target && target->RuntimeStats[RuntimeStatId::Health].Value() <= 0 && target->IsAlive())
    KillUnit({wound.Attacker, wound.Target, wound.Skill});
}

// The agent, the animation and the body are dealt with before the Alive flag changes, so its
// subscribers find all but the colour finished. UnitDied comes last, and is raised even if the
// unit has despawned by then.
void DeathService::KillUnit(Kill kill, Corpse corpse) {
  UnitInstance unit = _unitsService.GetUnitInstance(kill.Unit);
  unit.View.Agent().IsStopped = true;
  unit.View.Agent().SetEnabled(false);
  PlayDeath(unit, corpse);
  unit.View.Body().SetEnabled(false);
  unit.RuntimeStats.Alive().Set(false);
  // A subscriber may have despawned the unit, or spawned a new one under its id.
  auto now = _unitsService.TryGetUnit(unit.Id);
  if (now && !now->IsAlive()) FadeTo(unit.Id, DeadColor, corpse == Corpse::Lies);
  UnitDied.Raise(kill);
}

// A falling unit without a death trigger simply gets no animation; one that should lie there but
// has no death state is logged.
void DeathService::PlayDeath(const UnitInstance& unit, Corpse corpse) {
  AnimatorProxy& animator = unit.View.AnimatorProxy();
  animator.SetBool(animator.GetPropertyId("Walking"), false);
  if (corpse == Corpse::Falls) {
    if (const Text& trigger = PickOne(unit.Data.DeathTriggers); !trigger.IsNone()) animator.SetTrigger(trigger.View());
  } else if (const Text& state = PickOne(unit.Data.DeathAnimations); !state.IsNone()) {
    animator.Play(state.View(), 1);
  } else {
    Log::Error("No death animations for unit {}", unit.Id);
  }
}

void DeathService::RestoreRevivedUnit(const UnitId& unitId) {
  UnitReferenceContainer& view = _unitsService.GetUnitView(unitId);
  // The agent is enabled before it is released, the reverse of the order in KillUnit.
  view.Agent().SetEnabled(true);
  view.Body().SetEnabled(true);
  view.Agent().IsStopped = false;
  view.AnimatorProxy().Reset();
  FadeTo(unitId, LivingColor, false);
  UnitRespawned.Raise(unitId);
}

/// Changing equipment resets the animator. A corpse must stay down, and its new equipment must be darkened too.
void DeathService::KeepDown(const UnitId& unitId) {
  UnitInstance unit = _unitsService.GetUnitInstance(unitId);
  if (unit.IsAlive()) return;
  PlayDeath(unit, Corpse::Lies);
  FadeTo(unitId, DeadColor, true);
}

void DeathService::FadeTo(const UnitId& unitId, const Color& color, bool atOnce) {
  UnitReferenceContainer& view = _unitsService.GetUnitView(unitId);
  // The unit must still have its Life, or at() throws.
  Tasks& fade = _lives.at(unitId)->Fade;
  fade.StopAll();  // a running fade stops where it is
  if (atOnce)
    SetColor(view, color);
  else
    fade.Run(AnimateColor(view, color));
}

// Blends from the current tint over 0.75 seconds. From living to dead, the red channel is halfway,
// at 0.75, after 0.375 seconds.
Task<> DeathService::AnimateColor(Handle<UnitReferenceContainer> view, Color to) {
  Color from = GetColor(*view);
  for (float time = 0; time < FadeSeconds;) {
    co_await NextFrame();
    // The view may have gone while the task waited for the frame.
    if (!view) co_return;
    time += Clock::Delta();
    SetColor(*view, Lerp(from, to, time / FadeSeconds));
  }
}

}  // namespace Features::Death

template struct Core::Service<Features::Death::DeathService>;
