/*
 * Runs the timed buffs of all units in one list. AddBuff starts a buff or renews the one of the
 * same type, OnUpdate updates it until its time is up, and End finishes it early or on time. Ended
 * buffs are only marked, and leave the list at the start of the next update. Attacks also come in
 * here, and may put buffs on their target by chance.
 */
#include "skills/buffs/BuffsService.h"

#include "core/container/Service.h"
#include "engine/base/Guard.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/StunBuff.h"

namespace Features::Player::Skills::Buffs {

using Units::StatId;

BuffsService::BuffsService(Container& container, EngineWrappers::WorldUpdate& worldUpdate,
                           Units::UnitsService& unitsService, Death::DeathService& deathService,
                           AttackController& attackController)
    : _container(container),
      _unitsService(unitsService),
      _attackBuffs{
          {StatId::StunChance, StatId::StunDuration, BuffClass::Of<StunBuff>()},
          {StatId::PoisonChance, StatId::PoisonDuration, BuffClass::Of<PoisonBuff>()},
          {StatId::BleedChance, StatId::PoisonDuration, BuffClass::Of<BleedBuff>()},  // it has no duration of its own
      } {
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &BuffsService::OnUpdate);
  deathService.UnitDied.Subscribe(_subscriptions, this, &BuffsService::OnUnitDied);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &BuffsService::EndAll);
  attackController.UnitAttacked.Subscribe(_subscriptions, this, &BuffsService::OnUnitAttacked);
}

bool BuffsService::HasBuff(std::type_index type, const UnitId& unitId) const {
  return std::ranges::any_of(_buffs, [&](const ActiveBuff& buff) { return buff.Is(type, unitId); });
}

void BuffsService::AddBuff(const BuffClass& buffClass, const UnitId& sourceUnitId, const UnitId& targetUnitId,
                           float duration, Renewal renewal) {
  auto target = _unitsService.TryGetUnit(targetUnitId);
  if (!target || !target->IsAlive()) return;
  auto active =
      std::ranges::find_if(_buffs, [&](const ActiveBuff& buff) { return buff.Is(buffClass.Type, targetUnitId); });
  if (active != _buffs.end()) {
    // For a buff with 2 s left and a new duration of 3 s, Prolong leaves 5 s and Restart 3 s.
    // Restart can also shorten a buff. The first source stays, and OnAdded isn't called again.
    active->EndTime = duration + (renewal == Renewal::Prolong ? active->EndTime : Clock::Time());
    return;
  }
  std::unique_ptr<IBuff> made = buffClass.Make(_container);
  // Refers to the buff itself and not to its list entry, because OnAdded may add more buffs and so
  // move the entries.
  IBuff& buff = *made;
  _buffs.push_back({buffClass.Type, std::move(made), targetUnitId, Clock::Time() + duration});
  buff.OnAdded(sourceUnitId, targetUnitId);
  UnitBuffsChanged.Raise(targetUnitId);
}

void BuffsService::End(size_t place) {
  // Not erased yet: a caller may be iterating over the list, or the buff itself may just have killed its unit.
  _buffs[place].HasEnded = true;
  // Copied, since OnRemoved may add buffs and make a reference into the list invalid.
  UnitId unitId = _buffs[place].TargetId;
  _buffs[place].Buff->OnRemoved();
  UnitBuffsChanged.Raise(unitId);
}

void BuffsService::OnUpdate() {
  // The only place where entries are erased, so an index stays valid for the rest of the frame
  // even if buffs end or are added.
  std::erase_if(_buffs, [](const ActiveBuff& buff) { return buff.HasEnded; });
  for (size_t i = _buffs.size(); i-- > 0;) {  // buffs added during the loop are first updated next frame
    if (_buffs[i].HasEnded) continue;
    Guard("A buff", [&] {
      if (_buffs[i].EndTime > Clock::Time())
        _buffs[i].Buff->Update();
      else
        End(i);
    });
  }
}

void BuffsService::EndAll(const UnitId& unitId) {
  // Skipping ended buffs keeps OnRemoved from running twice, for example when a unit dies and then
  // despawns.
  for (size_t i = _buffs.size(); i-- > 0;)
    if (!_buffs[i].HasEnded && _buffs[i].TargetId == unitId) End(i);
}

void BuffsService::OnUnitAttacked(const Wound& wound) {
  for (const AttackBuff& buff : _attackBuffs) {
    // Looked up again for each kind, as adding the previous buff may have changed which units
    // exist.
    auto attacker = _unitsService.TryGetUnit(wound.Attacker);
    if (!attacker) return;
    float chance = attacker->Stats[buff.Chance].Value(), duration = attacker->Stats[buff.Duration].Value();
    // A roll of exactly 0 would pass even with no chance, so zero is ruled out first. A chance of
    // 0.25 succeeds in about a quarter of hits. Successes add up: two at once with 2 s each give 4
    // s.
    if (chance != 0 && duration != 0 && Random::Range(0.0f, 1.0f) <= chance)
      AddBuff(buff.Class, wound.Attacker, wound.Target, duration, Renewal::Prolong);
  }
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::BuffsService>;
