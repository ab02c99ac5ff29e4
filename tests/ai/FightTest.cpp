#include <gtest/gtest.h>

#include "ai/tree/AIService.h"
#include "engine/base/Log.h"
#include "skills/buffs/AggroBuff.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/casting/SkillsService.h"
#include "skills/effects/WindWallEffect.h"
#include "ThinkingField.h"

namespace Features::Player::Skills {
namespace {

using Units::StatId;

/// Two teams whose every hit may trigger all effects at once, and who cast whatever is ready.
class WildField : public ThinkingField {
public:
  WildField() {
    for (const SkillConfig& skill : Get<SkillsConfig>().Data)
      if (skill.Type == SkillType::Active && skill.ControllerId != "SummonGhosts") _skillIds.push_back(skill.SkillId);
    Get<Units::UnitsService>().OnUnitSpawned.Subscribe(_subscriptions, this, &WildField::Prepare);
    Get<AttackController>().UnitAttacked.Subscribe(_subscriptions, this, &WildField::Strike);
    Get<Units::UnitsService>().OnUnitDespawned.Subscribe(
        _subscriptions, [this](const Units::UnitId& unitId) { Get<SkillsService>().ClearSkills(unitId); });
  }

  /// Everybody who lives begins what he can, and goes on with what he has begun.
  void Cast() {
    auto& units = Get<Units::UnitsService>();
    auto& skills = Get<SkillsService>();
    for (const Units::UnitId& unitId : std::vector(units.Units())) {
      if (!units.GetUnitSpawned(unitId) || !units.GetUnitInstance(unitId).IsAlive()) continue;
      auto& mana = units.GetRuntimeStats(unitId)[Units::RuntimeStatId::Mana];
      mana.Set(mana.MaxValue());
      for (const Text& skillId : skills.GetActiveUnitSkills(unitId)) {
        if (!skills.GetIsAvailable(unitId, skillId)) continue;
        _casts++;
        if (skills.SkillCanBeExtended(unitId, skillId))
          skills.ExtendSkillUsage(unitId, skillId);
        else
          _tasks.Run(skills.UseSkill(unitId, skillId));
      }
    }
  }
  int Casts() const { return _casts; }

private:
  void Prepare(const Units::UnitId& unitId) {
    auto& skills = Get<SkillsService>();
    for (size_t i = 0; i < 3; i++) {
      const Text& skillId = _skillIds[(_next + i * 7) % _skillIds.size()];
      if (std::ranges::count(skills.GetActiveUnitSkills(unitId), skillId) == 0) skills.AddSkill(unitId, skillId, 1);
    }
    _next++;
    Units::UnitStats& stats = Get<Units::UnitsService>().GetStats(unitId);
    for (auto [stat, value] : {std::pair(StatId::BlockChance, 0.2f),
                               {StatId::Evasion, 0.2f},
                               {StatId::DamageReflection, 0.3f},
                               {StatId::LifeSteal, 0.3f},
                               {StatId::StunChance, 0.2f},
                               {StatId::StunDuration, 1},
                               {StatId::PoisonChance, 0.3f},
                               {StatId::PoisonDuration, 4},
                               {StatId::BleedChance, 0.3f},
                               {StatId::ManaMax, 100}})
      stats.AddModificator(stat, Units::ModificationType::Absolute, value);
  }
  void Strike(const Wound& wound) {
    auto& buffs = Get<Buffs::BuffsService>();
    buffs.AddBuff<Buffs::FreezeBuff>(wound.Attacker, wound.Target, 1, Buffs::Renewal::Restart);
    buffs.AddBuff<Buffs::BurnBuff>(wound.Attacker, wound.Target, 2, Buffs::Renewal::Restart);
    buffs.AddBuff<Buffs::AggroBuff>(wound.Attacker, wound.Target, 2);
  }

  std::vector<Text> _skillIds;
  size_t _next = 0;
  int _casts = 0;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

TEST(SkillsFightTest, AFightWithEverythingAtOnceLeavesNothingBehind) {
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [](const LogLine& line) {
    if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
  });
  WildField field;
  auto& units = field.Get<Units::UnitsService>();
  auto& fighters = field.Get<Fighters>();
  for (const char* type : {"Footman", "Archer", "Skeleton", "SkeletonArcher"}) fighters.Add(10, type);
  for (int frame = 0; frame < 20 * 20; frame++) {
    field.Cast();
    field.Fight(0.05f, 0.05f);
  }
  EXPECT_GT(fighters.Deaths(), 20);
  EXPECT_GT(field.Casts(), 300);

  field.Get<AI::AIService>().UpdateAI.Set(false);
  WildField::Run(120);  // nobody strikes any more, and every buff runs out
  for (const Units::UnitId& unitId : units.Units())
    for (StatId speed : {StatId::MoveSpeed, StatId::AttackSpeed}) {
      auto usual = units.CreateUnitStats(units.GetInfo(unitId).UnitType);
      EXPECT_EQ(units.GetStats(unitId)[speed].Value(), (*usual)[speed].Value()) << unitId.View();
    }
  for (const Units::UnitId& unitId : std::vector(units.Units())) units.Despawn(unitId);  // and all that they carry
  WildField::Run(5);
  int effects = 0;
  Scenes::VisitRoots([&](SceneObject& root) {
    if (root.Name() != "ItemGlow")  // a trap stays until it is triggered
      effects += int(root.FindAllInChildren<EffectReferenceContainer>().size() +
                     root.FindAllInChildren<Views::WindWallEffect>().size());
    return false;
  });
  EXPECT_EQ(effects, 0);
}

}  // namespace
}  // namespace Features::Player::Skills
