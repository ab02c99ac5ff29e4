#include <gtest/gtest.h>

#include "ai/tree/AIService.h"
#include "engine/base/Log.h"
#include "skills/buffs/AggroBuff.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/effects/WindWallEffect.h"
#include "ThinkingField.h"

namespace Features::Player::Skills {
namespace {

using Units::StatId;

/// Two teams whose every blow may bring about everything at once.
class WildField : public ThinkingField {
public:
  WildField() {
    Get<Units::UnitsService>().OnUnitSpawned.Subscribe(_subscriptions, this, &WildField::Prepare);
    Get<AttackController>().UnitAttacked.Subscribe(_subscriptions, this, &WildField::Strike);
  }

private:
  void Prepare(const Units::UnitId& unitId) {
    Units::UnitStats& stats = Get<Units::UnitsService>().GetStats(unitId);
    for (auto [stat, value] : {std::pair(StatId::BlockChance, 0.2f),
                               {StatId::Evasion, 0.2f},
                               {StatId::DamageReflection, 0.3f},
                               {StatId::LifeSteal, 0.3f},
                               {StatId::StunChance, 0.2f},
                               {StatId::StunDuration, 1},
                               {StatId::PoisonChance, 0.3f},
                               {StatId::PoisonDuration, 4},
                               {StatId::BleedChance, 0.3f}})
      stats.AddModificator(stat, Units::ModificationType::Absolute, value);
  }
  void Strike(const Wound& wound) {
    auto& buffs = Get<Buffs::BuffsService>();
    buffs.AddBuff<Buffs::FreezeBuff>(wound.Attacker, wound.Target, 1, Buffs::Renewal::Restart);
    buffs.AddBuff<Buffs::BurnBuff>(wound.Attacker, wound.Target, 2, Buffs::Renewal::Restart);
    buffs.AddBuff<Buffs::AggroBuff>(wound.Attacker, wound.Target, 2);
  }

  Subscriptions _subscriptions;
};

TEST(SkillsFightTest, TenMinutesOfEverythingAtOnceLeaveNothingBehind) {
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [](const LogLine& line) {
    if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
  });
  WildField field;
  auto& units = field.Get<Units::UnitsService>();
  auto& fighters = field.Get<Fighters>();
  fighters.AddWanted("Footman Footman Archer Archer Skeleton Skeleton SkeletonArcher SkeletonArcher");
  field.Fight(600, 0.05f);
  EXPECT_GT(fighters.Deaths(), 20);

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
    effects += int(root.FindAllInChildren<EffectReferenceContainer>().size() +
                   root.FindAllInChildren<Views::WindWallEffect>().size());
    return false;
  });
  EXPECT_EQ(effects, 0);
}

}  // namespace
}  // namespace Features::Player::Skills
