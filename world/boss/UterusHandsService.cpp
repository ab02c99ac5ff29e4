/*
 * Runs each bundle of hands through crawling, perhaps holding, and vanishing, as coroutines in the
 * bundle's own tasks. Crawl ends at its full reach or is stopped by a contact: scenery leads
 * straight to Vanish, a party member who is not yet held leads to Hold and takes damage. Both
 * Crawl and Hold finish by starting Vanish, which destroys the object. The set of held units is
 * shared by all bundles, so that two of them do not hold the same unit.
 */
#include "world/boss/UterusHandsService.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/physics/Physics.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Bosses {

UterusHandsService::UterusHandsService(const Units::UnitsService& unitsService, const Player::Party& party,
                                       Player::AttackController& attackController, Sounds::SoundService& soundService)
    : _unitsService(unitsService), _party(party), _attackController(attackController), _soundService(soundService) {}

void UterusHandsService::AddHands(const Units::UnitId& ownerUnitId, UterusHands& hands, float holdTime, float speed,
                                  float damage) {
  hands.TasksWhileAlive().Run(Crawl(hands, speed));
  hands.TriggerTracker().TriggerEnter.Subscribe(_subscriptions, [=, this, &hands](Collider* touched) {
    const Units::UnitId& unitId = _unitsService.GetBodyOwnerUnitId(*touched);
    bool isScenery = unitId.IsNone() && touched->GetObject().Layer() == Layers::Number("Default");
    // Ownerless colliders on other layers, such as the Terrain that Crawl follows, are ignored and
    // do not use up the contact.
    if (unitId.IsNone() && !isScenery) return;
    hands.TriggerTracker().Reset();  // only the first contact counts
    if (isScenery) {
      hands.TasksWhileAlive().StopAll();
      hands.TasksWhileAlive().Run(Vanish(hands));
    } else if (_party.IsMember(unitId) && !_heldUnits.contains(unitId)) {
      // Stopping comes before starting, so that it ends the crawl and not the new hold.
      hands.TasksWhileAlive().StopAll();
      hands.TasksWhileAlive().Run(Hold(hands, unitId, holdTime));
      _attackController.DamageUnit({.Attacker = ownerUnitId, .Target = unitId, .Damage = damage});
    }
  });
}

Task<> UterusHandsService::Crawl(UterusHands& hands, float speed) {
  constexpr float Reach = 20, Above = 10, Depth = 100;
  Transform& place = hands.GetTransform();
  Sounds::LoopSoundHandle sound = _soundService.PlayLoopSound("Sounds/HandsCrawl", place);
  // A guard rather than a last line, because a contact can stop this coroutine in the middle of
  // its loop.
  AtEnd silence([&] { sound.Dispose(); });
  for (float way = 0;;) {
    co_await NextFrame();
    float step = Clock::Delta() * speed;
    way += step;
    // Reach limits the distance, not the time: at a speed of 5 the crawl lasts about 4 seconds.
    if (way >= Reach) break;
    Vector3 next = place.Position() + place.Forward() * step;
    // The ray starts 10 above the next point and is 100 long, so it finds terrain from 10 above to
    // 90 below. Where there is none, the hands go straight on.
    auto ground = Physics::Raycast(next + Up * Above, -Up, Depth, Layers::Mask({"Terrain"}));
    place.SetPosition(ground ? ground->Point : next);
  }
  hands.TasksWhileAlive().Run(Vanish(hands));
}

Task<> UterusHandsService::Hold(UterusHands& hands, Units::UnitId unitId, float seconds) {
  constexpr float ClosingRate = 16;
  auto rooted = std::make_shared<Units::MultiplierStatModificator>(0);
  _unitsService.GetStats(unitId).AddModificator(Units::StatId::MoveSpeed, rooted);
  _heldUnits.insert(unitId);
  // Undoes the root and the entry in the set however the hold ends, including when the hands are
  // destroyed early; otherwise the unit would stay rooted and could not be caught again.
  AtEnd release([&] {
    _heldUnits.erase(unitId);
    auto unit = _unitsService.TryGetUnit(unitId);  // it may have been despawned, or respawned with new stats
    if (unit && unit->Stats.Holds(*rooted)) unit->Stats.RemoveModificator(rooted);
  });
  Units::UnitReferenceContainer& view = _unitsService.GetUnitView(unitId);
  hands.Hold(view.HeadTransform(), seconds);
  Handle body = &view.GetTransform();
  const Vector3 caughtAt = body->Position();
  _soundService.PlaySound("Sounds/HandsCatch", caughtAt);
  Transform& place = hands.GetTransform();
  for (; seconds > 0; seconds -= Clock::Delta()) {
    // Draws the hands to the victim by a share of the remaining gap: at 60 frames per second about
    // 27 percent each frame.
    place.SetPosition(Lerp(place.Position(), caughtAt, Clock::Delta() * ClosingRate));
    co_await NextFrame();
    if (body) body->SetPosition(caughtAt);  // move speed has a minimum above 0, so pin the position too
  }
  // Started as a separate task, not awaited: awaiting it would keep the unit rooted until the
  // hands had finished sinking.
  hands.TasksWhileAlive().Run(Vanish(hands));
}

Task<> UterusHandsService::Vanish(UterusHands& hands) {
  hands.TriggerTracker().Reset();  // sinking hands catch nobody
  co_await hands.PlayDestroyAnimation();
  hands.GetObject().Destroy();
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusHandsService>;
