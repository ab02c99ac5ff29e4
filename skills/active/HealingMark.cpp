/*
 * Puts up totems that stay after the cast and serves them with one shared loop. Use stores the
 * stats, the config and the block buff in the object before PutUp adds a mark. Watch then removes
 * expired marks, calls Tick at the set rate and ends with the last mark.
 */
#include "skills/active/HealingMark.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> HealingMark::Use(SkillUse use) {
  constexpr float WindUp = 0.3f;
  _stats = use.Stats.get();
  _config = &use.Config;
  _block.emplace(_kit, use[SkillStatId::BlockChance]);  // the next tick gives it to those inside
  Units::ControlLock rooted = _kit.Root(use);
  _kit.Animate(use, "cast2");
  _kit.PlaySoundOn(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  _kit.PlaySoundOn(use.Config.ImpactSoundPath, use.CasterId);
  if (auto caster = _kit.Caster(use)) PutUp(*caster);
}

void HealingMark::PutUp(const UnitInstance& caster) {
  constexpr float Distance = 1.25f;
  Vector3 place = caster.Position() + caster.View.GetTransform().Forward() * Distance;
  auto effect = _kit.Hold<Views::HealingMarkEffect>("Prefabs/Effects/MarkTotem", place);
  effect->RangeRoot().SetLocalScale(Vector3(2 * Value(SkillStatId::Radius)));
  _marks.push_back({std::move(effect), place, Clock::Time()});
  // A running loop finds the new mark by itself, as it reads _marks each frame. A second loop
  // would compete for _lastTick.
  if (!_watch.IsRunning()) _watch = _tasks.Run(Watch());
}

Task<> HealingMark::Watch() {
  while (true) {
    co_await NextFrame();
    // Duration is read anew each frame from the latest use, so a recast can also change how long
    // older totems stand.
    std::erase_if(_marks,
                  [&](const Mark& mark) { return Clock::Time() - mark.StartTime >= Value(SkillStatId::Duration); });
    if (_marks.empty()) break;
    if (Clock::Time() - _lastTick < Value(SkillStatId::Rate)) continue;
    _lastTick = Clock::Time();
    Tick();
  }
  // No tick follows once the marks are gone, so the cover has to be emptied here.
  _block->Cover({});
}

void HealingMark::Tick() {
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return;
  TeamId team = hero->Data.TeamId;
  std::vector<UnitId> friends;
  for (const Mark& mark : _marks) {
    Area area = Area{mark.Place, Value(SkillStatId::Radius)}.WithEdge();
    for (const UnitId& friendId : _kit.Friends(team, area)) friends.push_back(friendId);
    // Totems add up: an enemy within two of them is hurt twice per tick.
    for (const UnitId& enemyId : _kit.Enemies(team, area))
      _kit.Hurt({.Attacker = _heroUnitSelectionService.SelectedHeroId(),
                 .Target = enemyId,
                 .Damage = Value(SkillStatId::Damage),
                 .Skill = "HealingMark",
                 .Type = _config->DamageType,
                 .Pure = true});
  }
  _block->Cover(friends);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::HealingMark>;
