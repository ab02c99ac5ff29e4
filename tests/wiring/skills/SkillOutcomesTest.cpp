/*
 * Casts each active skill at its first and last level in a small staged scene and compares what
 * happened with what its configured numbers promise. Promised turns the configuration into
 * expected amounts, while Observe stages the scene, casts, runs frame after frame and gathers the
 * same amounts from wounds, buffs and health. Both use an Outcome keyed by the same names, so a
 * name spelled differently in one of them makes the comparison fail. Effects that were seen but
 * not promised must be close to zero, which is how side effects are caught.
 */
#include "CastingField.h"
#include "skills/buffs/AggroBuff.h"
#include "skills/buffs/AggroService.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/buffs/StunBuff.h"
#include "units/combat/DeathService.h"
#include "units/combat/ProjectilesController.h"
#include "units/hero/Party.h"

namespace Wiring {
namespace {

/// What came of one cast, by name. Whatever is not listed is zero.
using Outcome = std::map<std::string, float>;

constexpr float ArrowDamage = 1000;  // more than any shield absorbs

/// A skill's stat at a level, read from the configuration.
float Configured(const SkillConfig& skill, int32_t level, SkillStatId id) {
  // Sums the base values and the buffs of exactly this level; buffs of lower levels are not added
  // up. With a base of 10 and buffs of 5 at level 1 and 9 at level 2, level 2 gives 19, not 24. A
  // stat that isn't configured gives 0.
  float value = 0;
  for (const auto& stat : skill.Stats)
    if (stat.Type == id) value += stat.Value;
  for (const auto& data : skill.Levels)
    for (const auto& buff : data.Buffs)
      if (data.Level == level && buff.Type == id) value += buff.Value;
  return value;
}

/// What each kind of skill must do in the setting of SkillOutcomesTest. Throws for a kind without a row.
Outcome Promised(const SkillConfig& skill, int32_t level) {
  using enum SkillStatId;
  auto stat = [&](SkillStatId id) { return Configured(skill, level, id); };
  const float damage = stat(Damage), duration = stat(Duration), block = 100 * stat(BlockChance);
  // A started period counts in full: a duration of 5 at a rate of 2 gives ceil(2.5) = 3 periods.
  // Skills without a rate get 0 instead of a division by zero.
  const float periods = stat(Rate) > 0 ? std::ceil(duration / stat(Rate)) : 0;
  constexpr float ChannelTicks = 2;  // when nobody holds the button
  // Built anew on each call because the values depend on the skill and level. All rows are
  // computed whatever the skill is, so each formula must cope with stats that are 0. In the
  // LightningBolt row, 5 targets mean ceil(2.5) = 3 hits on "near", the only enemy whose wounds
  // are counted.
  const std::map<std::string, Outcome> table = {
      {"Aggro", {{"seconds taunted", duration}, {"seconds taunting", duration}}},
      {"BlockDamageAuraSkill", {{"damage", damage * (periods - 1)}, {"friend's block in percent", block}}},
      {"Clap", {{"damage", damage}, {"seconds stunned", duration}}},
      {"CorpseExplosion", {{"damage", damage}, {"corpses removed", 1}}},
      {"FanOfArrows", {{"damage", damage * stat(ProjectilesCount)}}},  // so near, every knife hits
      {"FireStream", {{"damage", damage * ChannelTicks}}},
      {"GhostWalk", {{"seconds without a body", 5}}},
      {"Heal", {{"friend healed", stat(Heal)}}},
      {"HealingMark", {{"damage", damage * periods}, {"friend's block in percent", block}}},
      {"HealWave", {{"friend healed", stat(Heal)}, {"caster healed", stat(Heal)}}},
      {"IceStream", {{"damage", damage}, {"seconds frozen", duration}}},
      {"LightningBolt", {{"damage", damage * std::ceil(stat(Targets) / 2)}}},  // to and fro between two enemies
      {"MagicShield", {{"arrow damage prevented", stat(MagicShield)}}},
      {"MassiveLifesteal", {{"damage", damage * ChannelTicks}, {"caster healed", stat(Lifesteal) * ChannelTicks}}},
      {"Meteor", {{"damage", damage}, {"seconds burning", duration}}},
      {"ProjectileWall", {{"arrow damage prevented", ArrowDamage}}},
      {"PullOff", {{"damage", damage}, {"seconds stunned", 2}}},
      {"Radiance", {{"damage", damage * (periods - 1)}}},
      {"Ram", {{"damage", damage}}},
      {"Respawn", {{"corpse's health in percent", 100}}},
      {"StunningGrenade", {{"damage", damage}, {"seconds stunned", stat(StunDuration)}}},
      {"SummonGhosts", {{"ghosts", std::ceil(stat(SummonCount))}, {"seconds with ghosts", duration + 0.5f}}},
      {"Trap", {{"damage", damage}}},
      {"Windmill", {{"damage", damage * ChannelTicks}}}};
  return table.at(skill.ControllerId.Value());
}

/// A wounded caster, a mercenary behind him who is wounded worse, an enemy right before him, and an imp's corpse. While
/// the skill works, the enemy's arrow comes flying at the caster.
class SkillOutcomesTest : public CastingField {
protected:
  Outcome Observe(const SkillConfig& skill, int32_t level) {
    PutUp(skill.ControllerId);
    auto& units = Get<Units::UnitsService>();
    // Taken after PutUp has set the wounds and killed the imp, so that only later changes count.
    // The number of units includes the corpse.
    const float casterHealth = Health("caster"), friendHealth = Health(_friendId);
    const size_t unitCount = units.Units().size();
    Outcome outcome;
    float arrowWound = 0;
    // Declared after the locals that the handler captures by reference, so it is destroyed before
    // they are.
    Subscriptions subscriptions;
    Get<Player::AttackController>().UnitDamaged.Subscribe(subscriptions, [&](const Player::Wound& wound) {
      // Damage from burning is left out, since burning is measured in seconds and the promised
      // damage is that of the blow alone.
      if (wound.Target == "near" && wound.Skill != "BurnBuff") outcome["damage"] += wound.Damage;
      if (wound.Target == "caster") arrowWound += wound.Damage;
    });

    Get<SkillsService>().AddSkill("caster", skill.SkillId, level);
    _tasks.Run(Get<SkillsService>().UseSkill("caster", skill.SkillId));
    // Leaves at least 2 seconds after the effect has run out, so one that lasts too long is
    // noticed. Without a duration it is max(0, 4) + 2 = 6 seconds, or about 300 frames.
    const float seconds = std::max(Configured(skill, level, SkillStatId::Duration), 4.0f) + 2;
    for (int frame = 0; float(frame) * FrameTime < seconds; frame++) {
      // Frame 50 is one second after the cast, when a shield or wall has to be up. At 1.5 seconds
      // the enemy is put closer to the caster, where the trap is expected to catch him.
      if (frame == 50) ShootAtCaster();
      if (frame == 75 && skill.ControllerId == "Trap") units.GetUnitView("near").Agent().Warp(Place + Forward * 0.5f);
      Frame::Run(FrameTime);
      Sample(outcome, unitCount);
    }

    // An arrow that hits in full leaves 0 here. One that misses would count as 1000 prevented and
    // fail each skill that promises no protection.
    outcome["arrow damage prevented"] = ArrowDamage - arrowWound;
    // The arrow's wound is added back so that only healing remains: from 5000 health, a wound of
    // 1000 and a heal of 200 leave 4200, and 4200 + 1000 - 5000 = 200.
    outcome["caster healed"] = Health("caster") + arrowWound - casterHealth;
    outcome["friend healed"] = Health(_friendId) - friendHealth;
    auto corpse = units.TryGetUnit("corpse");
    outcome["corpses removed"] = corpse ? 0 : 1;
    if (corpse && corpse->IsAlive())
      outcome["corpse's health in percent"] = 100 * corpse->RuntimeStats[RuntimeStatId::Health].Share();
    TakeAway();
    return outcome;
  }

private:
  static constexpr float FrameTime = 0.02f;

  void PutUp(const Text& controllerId) {
    const bool isImp = controllerId == "Respawn";  // only imps are raised, and only by their own side
    _friendId = Get<Player::Party>().Mercenaries().at(0).Id;
    SpawnDummy("caster", isImp ? "Imp" : "Footman", {0, 0, 0}, 0.5f);
    SpawnDummy(_friendId, "Footman", {-1.2f, 0, -1.2f}, 0.25f);
    SpawnDummy("near", isImp ? "Footman" : "Skeleton", {0, 0, 1}, 1);
    if (controllerId == "LightningBolt") SpawnDummy("far", "Imp", {2, 0, 2}, 1);
    Spawn("corpse", "Imp", {1.5f, 0, 0});
    Get<Death::DeathService>().KillUnit({{}, "corpse"});
    Run(0.1f);
  }

  /// A unit that survives everything, takes each hit in full and doesn't regenerate.
  void SpawnDummy(const UnitId& unitId, const char* type, Vector3 place, float healthShare) {
    Spawn(unitId, type, place);
    Units::UnitInstance unit = Get<Units::UnitsService>().GetUnitInstance(unitId);
    // Comes before the health is set, which is a share of the maximum. Half of more than 10000
    // lets the caster survive the arrow and leaves room for healing.
    unit.Stats.AddModificator(StatId::HealthMax, Units::ModificationType::Absolute, 1e4f);
    // A multiplier of 0 cancels a stat whatever its other modifiers add up to. The friend keeps
    // his block chance, as Sample measures it.
    auto cancel = [&](StatId id) {
      unit.Stats.AddModificator(id, std::make_shared<Units::MultiplierStatModificator>(0));
    };
    for (StatId id : {StatId::HealthRegeneration, StatId::DamageReduction, StatId::Evasion}) cancel(id);
    if (unitId == "caster") cancel(StatId::BlockChance);  // or his own aura may block the arrow
    auto& health = unit.RuntimeStats[RuntimeStatId::Health];
    health.Set(healthShare * health.MaxValue());
  }

  void ShootAtCaster() {
    Vector3 chest = Get<Units::UnitsService>().GetUnitView("caster").HitEffectAttachPoint().Position();
    Get<Player::ProjectilesController>().AddProjectile("near", "Prefabs/Projectiles/FireBolt", {.Damage = ArrowDamage},
                                                       chest + Forward * 3.0f, LookRotation(-Forward), 30, 9);
  }

  /// Adds one frame to the states that last, and keeps the peaks.
  void Sample(Outcome& outcome, size_t unitCount) {
    auto& units = Get<Units::UnitsService>();
    auto& buffs = Get<Buffs::BuffsService>();
    // Converted before subtracting, because unsigned numbers would wrap around when a corpse
    // vanishes. The result is then -1, and the peak stays at 0.
    const float ghosts = float(units.Units().size()) - float(unitCount);
    for (auto [name, isSo] : {std::pair("seconds stunned", buffs.HasBuff<Buffs::StunBuff>("near")),
                              {"seconds frozen", buffs.HasBuff<Buffs::FreezeBuff>("near")},
                              {"seconds burning", buffs.HasBuff<Buffs::BurnBuff>("near")},
                              {"seconds taunted", buffs.HasBuff<Buffs::AggroBuff>("near")},
                              {"seconds taunting", Get<AI::AggroService>().IsAggro("caster")},
                              {"seconds without a body", units.GetUnitView("caster").Agent().Radius < 0.01f},
                              {"seconds with ghosts", ghosts > 0}})
      if (isSo) outcome[name] += FrameTime;
    for (auto [name, value] :
         {std::pair("ghosts", ghosts),
          {"friend's block in percent", 100 * units.GetStats(_friendId)[StatId::BlockChance].Value()}})
      outcome[name] = std::max(outcome[name], value);
  }

  // Set by PutUp, so it is valid only from then on.
  UnitId _friendId;
};

TEST_F(SkillOutcomesTest, EachActiveSkillDoesWhatItsNumbersSayAndNothingElse) {
  for (const SkillConfig& skill : Get<SkillsConfig>().Data) {
    if (skill.Type != SkillType::Active) continue;
    for (int32_t level : {1, skill.Levels.back().Level}) {
      SCOPED_TRACE(fmt::format("{} at level {}", skill.SkillId, level));
      Outcome promised = Promised(skill, level), seen = Observe(skill, level);
      for (const auto& [name, value] : promised) {
        EXPECT_GT(value, 0) << name << " is not configured";
        // Gives a promised effect that never occurred an entry of 0, or the loop over what was
        // seen would pass it by.
        seen.try_emplace(name, 0);
      }
      // The lookup yields 0 for a name that wasn't promised. The tolerance of 0.1 allows lasting
      // states to be off by nearly five frames of 0.02 seconds.
      for (const auto& [name, value] : seen) EXPECT_NEAR(value, promised[name], 0.1f) << name;
    }
  }
}

}  // namespace
}  // namespace Wiring
