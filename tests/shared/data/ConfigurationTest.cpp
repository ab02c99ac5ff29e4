/*
 * Checks that a JSON document is turned into the kind of config that its "$type" names, with
 * nested kinds chosen the same way. Errors have to name the place they concern, and fields that
 * are left out keep their defaults. The last test needs no document: it walks the type
 * descriptions from Configuration downwards, to find records whose description throws.
 */
#include <gtest/gtest.h>

#include "engine/base/JsonRecords.h"
#include "shared/data/configs/CameraConfigs.h"
#include "shared/data/configs/Configuration.h"
#include "shared/data/configs/QuestScriptsConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"

namespace Network::Shared::Configs {

TEST(Configuration, ReadsADocumentOfTheKindThatItNames) {
  Configuration document = Configuration::Read(R"({
    "$type": "Network.Shared.Configs.Units.UnitsConfig",
    "Data": [
      {
        "UnitType": "skeleton",
        "Stats": {"HealthMax": 100, "9": 7.5},
        "Attacks": [{"$type": "Network.Shared.Configs.Units.Attack.MeleeAttackInfoData", "AnimationTrigger": "Hit"}],
        "Auras": [{"$type": "Network.Shared.Configs.Auras.FrostAuraData", "Range": 3, "SlowdownAmount": 0.5}]
      },
      {"UnitType": "ghost", "Power": 0}
    ]
  })");
  auto* units = document.As<Units::UnitsConfig>();
  ASSERT_TRUE(units);
  const Units::UnitData& skeleton = units->Data[0];
  // Keys of this map may be names or numbers: "HealthMax" is found by name, and "9" becomes
  // DamageMax.
  EXPECT_EQ(skeleton.Stats.at(Stats::StatId::HealthMax), 100);
  EXPECT_EQ(skeleton.Stats.at(Stats::StatId::DamageMax), 7.5f);
  // The cast to a reference throws if another kind was created, and 45 is the default, since the
  // document gives no angle.
  EXPECT_EQ(dynamic_cast<Units::Attack::MeleeAttackInfoData&>(*skeleton.Attacks[0]).MaxAngle, 45);
  EXPECT_EQ(dynamic_cast<Auras::FrostAuraData&>(*skeleton.Auras[0]).Range, 3);
  EXPECT_EQ(skeleton.Power, 1);
  // A zero that is written out must not be mistaken for a missing field, which would give 1.
  EXPECT_EQ(units->Data[1].Power, 0);
}

TEST(Configuration, SaysWhatIsWrongInWhichDocument) {
  const std::pair<const char*, const char*> documents[] = {
      {R"({"$type": "Network.Shared.Configs.Units.UnitData"})", "UnitData"},  // a part of one
      {R"({"$type": "Network.Shared.Configs.Units.NoConfig"})", "NoConfig"},
      {R"({"Data": []})", "a document without a name"},
      {R"({"$type": "Network.Shared.Configs.Units.UnitsConfig", "Data": [{}, {"Power": "much"}]})",
       "UnitsConfig.Data[1].Power"},
      {R"({"$type": "Network.Shared.Configs.Units.UnitsConfig", "Data": [)", "UnitsConfig"},
      {R"({"$type": "Network.Shared.Configs.BattlePass.BattlePassConfig", "Seasons": []})", "BattlePassConfig"},
  };
  // The try block is the whole body of the loop, so each document is checked even after one has
  // failed. An exception other than JsonError is not caught here and fails the test.
  for (auto& [text, place] : documents) try {
      Configuration::Read(text);
      ADD_FAILURE() << text;
    } catch (const JsonError& error) {
      // Only the start of the message is compared, so the wording after the place is free. Places
      // count from zero: the empty first unit is accepted, and the error belongs to Data[1].
      EXPECT_EQ(std::string(error.what()).substr(0, std::string_view(place).size()), place) << error.what();
    }
}

TEST(Configuration, KindsWithFieldsOfTheirOwnStandInForTheirBase) {
  Configuration quests = Configuration::Read(R"({
    "$type": "Network.Shared.Configs.Quests.QuestsConfig",
    "Quests": [{
      "Id": "wolves",
      "ShowPriority": 1.50,
      "Objectives": [{"Id": "kill", "Count": 9007199254740993, "Condition": {
        "$type": "Network.Shared.Configs.Quests.QuestConditionGroup",
        "Operator": 1,
        "Conditions": [{"$type": "Network.Shared.Configs.Quests.QuestValueCondition", "ConditionType": "unit"}]
      }}],
      "Scripts": [{"$type": "Network.Shared.Configs.Quests.AddUnitLootScriptConfig", "Id": "tail", "DropChance": 0.25}]
    }]
  })");
  const Quests::Quest& quest = quests.As<Quests::QuestsConfig>()->Quests[0];
  // The trailing zero survives only if the number is read from its text, not by way of a double.
  EXPECT_EQ(quest.ShowPriority.ToString(), "1.50");
  // This is 2 to the power of 53 plus 1, which a double would round to 9007199254740992.
  EXPECT_EQ(quest.Objectives[0].Count, 9007199254740993);
  auto& group = dynamic_cast<Quests::QuestConditionGroup&>(*quest.Objectives[0].Condition);
  EXPECT_EQ(dynamic_cast<Quests::QuestValueCondition&>(*group.Conditions[0]).ConditionType, "unit");
  auto& script = dynamic_cast<Quests::AddUnitLootScriptConfig&>(*quest.Scripts[0]);
  EXPECT_EQ(script.Id, "tail");
  EXPECT_EQ(script.DropChance, Decimal::Parse("0.25"));

  // A script without "$type" can't be matched to a kind, so the whole document is refused.
  EXPECT_THROW(Configuration::Read(R"({"$type": "Network.Shared.Configs.Quests.QuestsConfig",
                                       "Quests": [{"Scripts": [{"Id": "nameless"}]}]})"),
               std::exception);
}

TEST(Configuration, LeftOutFieldsKeepTheirDefaults) {
  Configuration camera =
      Configuration::Read(R"({"$type": "Network.Shared.Configs.Camera.CameraConfig", "FieldOfView": 60})");
  EXPECT_EQ(camera.As<Camera::CameraConfig>()->FieldOfView, 60);
  EXPECT_EQ(camera.As<Camera::CameraConfig>()->Offset.y, 6.5f);
}

/// Describes a type and all that it holds, which throws when a record forgets to list a field.
void DescribeAll(const ValueType& type, std::set<const void*>& seen) {
  auto describe = [&](const RecordType& record) {
    // Each record is entered once, known by its address. Without this a record that contains its
    // own kind, as condition groups can, would recurse without end.
    if (!seen.insert(&record).second) return;
    for (const Field& field : record.Fields) DescribeAll(*field.Type, seen);
  };
  // Form tells which class the description really has, and the unchecked casts below rely on it.
  // Lists and optional values only wrap another type, so the walk goes straight on to what they
  // hold.
  switch (type.Form) {
    case ValueForm::Record:
      return describe(static_cast<const NestedType&>(type).Describe());
    case ValueForm::List:
      return DescribeAll(*static_cast<const ListType&>(type).Element, seen);
    case ValueForm::Maybe:
      return DescribeAll(*static_cast<const MaybeType&>(type).Value, seen);
    case ValueForm::Polymorphic:
      // Every kind is visited, because a field of the base type may hold any of them.
      for (const Kind& kind : static_cast<const PolymorphicType&>(type).AllKinds().All()) describe(kind.Describe());
      return;
    default:
      return;
  }
}

TEST(Configuration, EveryRecordListsAllItsFields) {
  std::set<const void*> seen;
  EXPECT_NO_THROW(DescribeAll(ValueTypeOf<Configuration>(), seen));
  // The lower limit makes sure that the walk got deep enough, since one that stopped early would
  // also throw nothing.
  EXPECT_GT(seen.size(), 150u);
}

}  // namespace Network::Shared::Configs
