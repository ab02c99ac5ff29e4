/*
 * Checks rules that span several records or documents: units and their minds, teams, skills,
 * mercenaries and fractions. Each public function reads its configurations from Content and
 * appends a message to the shared Problems list for a broken rule, then mostly carries on, so one
 * run can report many problems. They don't depend on each other's results, except that CheckUnits
 * also runs CheckTeams.
 */
#include "engine/base/EnumNames.h"
#include "Rules.h"
#include "shared/data/configs/AIConfigs.h"
#include "shared/data/configs/FractionsConfigs.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "shared/rules/Vocabulary.h"
#include "skills/casting/SkillControllerFactory.h"

namespace ContentCheck {

using namespace Backend::Shared::Services;
using namespace Network::Shared::Configs;
using ::Features::Player::Skills::SkillControllerFactory;

namespace {

// The relation is directional: it is looked up among the overrides of the team that looks. Without
// an override for the other team it is Neutral.
Teams::RelationType GetRelation(const Teams::TeamsConfig& teams, Teams::TeamId from, Teams::TeamId to) {
  auto& relations = Get(teams.Data, &Teams::TeamData::Id, from).OverridingRelations;
  auto* relation = Find(relations, &Teams::Relation::Id, to);
  return relation ? relation->RelationType : Teams::RelationType::Neutral;
}

void CheckTeams(const Content& content, Problems& problems) {
  auto& teams = content.Get<Teams::TeamsConfig>();
  // The first missing id ends the whole check, so the relations are compared only when teams 0 to
  // 3 are all there.
  for (int id = 0; id < 4; id++)
    if (!Find(teams.Data, &Teams::TeamData::Id, Teams::TeamId(id))) {
      problems.push_back(fmt::format("TeamsConfig: team {} is missing", id));
      return;
    }
  // Pairs come up in both orders, so one mismatch is reported twice. If team 0 overrides its
  // relation to 1 and team 1 has no override for 0, this passes only when that override is
  // Neutral.
  for (const Teams::TeamData& a : teams.Data)
    for (const Teams::TeamData& b : teams.Data)
      Expect(problems, a.Id == b.Id || GetRelation(teams, a.Id, b.Id) == GetRelation(teams, b.Id, a.Id),
             "TeamsConfig: teams {} and {} see each other differently", int(a.Id), int(b.Id));
}

// A dynamic_cast also accepts records derived from T, not just T itself.
template <class T>
bool Is(const AI::UnitAIConfig& mind) {
  return dynamic_cast<const T*>(&mind);
}

/// Every AIType of the game, with a test for the settings record that it needs.
const std::map<std::string_view, bool (*)(const AI::UnitAIConfig&)> MindKinds = {
    {"SimpleEnemy", &Is<AI::SimpleEnemyUnitAIConfig>},
    {"MeleeMercenary", &Is<AI::SimpleEnemyUnitAIConfig>},
    {"DemonWolf", &Is<AI::SimpleEnemyUnitAIConfig>},
    {"Guard", &Is<AI::GuardUnitAIConfig>},
    {"OneActionCitizen", &Is<AI::OneActionUnitAIConfig>},
    {"Uterus", &Is<AI::UterusAIConfig>},
    {"TrainingCitizen", [](const AI::UnitAIConfig&) { return true; }}};

}  // namespace

void CheckUnits(const Content& content, Problems& problems) {
  auto& units = content.Get<UnitsConfig>();
  for (const char* type : {"Imp", "ImpRange"})
    Expect(problems, Find(units.Data, &UnitData::UnitType, type), "UnitsConfig: skills look for the kind {}", type);
  for (const UnitData& unit : units.Data) {
    std::string place = fmt::format("UnitsConfig.Data[{}]", unit.UnitType);
    // These stats must be present and above zero. The contains test comes first because at()
    // throws for a missing key.
    for (StatId stat : {StatId::HealthMax, StatId::RotationSpeed})
      Expect(problems, unit.Stats.contains(stat) && unit.Stats.at(stat) > 0, "{}: has no {}", place, EnumName(stat));
    // A stationary unit must give an explicit 0.
    Expect(problems, unit.Stats.contains(StatId::MoveSpeed), "{}: has no MoveSpeed", place);
    // Having either damage stat is enough to require an attack, whatever the stat's value is.
    bool doesDamage = unit.Stats.contains(StatId::DamageMax) || unit.Stats.contains(StatId::DamageRangeMax);
    Expect(problems, !doesDamage || !unit.Attacks.empty(), "{}: has no attack", place);
  }
  auto& player = content.Get<PlayerConfig>();
  Expect(problems, player.HeroId == player.UnitType, "PlayerConfig: HeroId and UnitType differ");
  CheckTeams(content, problems);

  // Gathers the ids during the loop, for the tests after it that need the whole list.
  List<Text> minds;
  for (const auto& mind : content.Get<AI::AIConfig>().Data) {
    minds.push_back(mind->Id);
    auto kind = MindKinds.find(mind->AIType.View());
    Expect(problems, kind != MindKinds.end(), "AIConfig.Data[{}]: the check knows no behaviour {}", mind->Id,
           mind->AIType);
    // An unknown AIType was reported just above. Accepting it here avoids a second message and
    // keeps the end iterator from being dereferenced.
    Expect(problems, kind == MindKinds.end() || kind->second(*mind),
           "AIConfig.Data[{}]: is of a kind that {} does not read", mind->Id, mind->AIType);
    // This goes by the type of the settings record and not by AIType, so it also holds for a mind
    // whose AIType was rejected.
    if (auto* guard = dynamic_cast<const AI::GuardUnitAIConfig*>(mind.get()))
      Expect(problems, !guard->RouteId.IsNoneOrEmpty(), "AIConfig.Data[{}]: has no round to walk", mind->Id);
    if (auto* caster = dynamic_cast<const AI::SimpleEnemyUnitAIConfig*>(mind.get())) {
      // A SkillId that matches no skill is accepted. One that does match must be an active skill
      // with a UseCondition.
      auto* skill = Find(content.Get<SkillsConfig>().Data, &SkillConfig::SkillId, caster->SkillId);
      Expect(problems, !skill || (skill->Type == SkillType::Active && skill->UseCondition),
             "AIConfig.Data[{}]: never casts {}, which has no UseCondition", mind->Id, caster->SkillId);
    }
  }
  for (const auto& route : content.Get<Routes::RoutesConfig>().Routes)
    Expect(problems, !route.Points.empty(), "RoutesConfig.Routes[{}]: leads nowhere", route.Id);
  ExpectUnique(problems, "AIConfig", minds, [](const Text& id) -> const Text& { return id; });
  Expect(problems, Contains(minds, "MeleeMercenary"), "AIConfig: shades need the mind MeleeMercenary");
}

// Controllers and skills are matched both ways: each controller id needs a skill that uses it, and
// each skill needs a controller listed for its own type.
void CheckSkills(const Content& content, Problems& problems) {
  auto& skills = content.Get<SkillsConfig>();
  for (SkillType type : {SkillType::Active, SkillType::Passive})
    for (const Text& id : SkillControllerFactory::ControllerIds(type))
      Expect(problems, Find(skills.Data, &SkillConfig::ControllerId, id), "SkillsConfig: nobody can do {}", id);

  std::set<std::string> places;
  for (const SkillConfig& skill : skills.Data) {
    std::string place = fmt::format("SkillsConfig.Data[{}]", skill.SkillId);
    Expect(problems, Contains(SkillControllerFactory::ControllerIds(skill.Type), skill.ControllerId),
           "{}: {} is no {} skill", place, skill.ControllerId, EnumName(skill.Type));
    // The key joins category and position, so skills of different categories may share a position.
    // insert().second is false when the key was there before, so the later of two skills is the
    // one reported.
    Expect(problems,
           places.insert(fmt::format("{} {} {}", skill.Category, skill.TreePosition.x, skill.TreePosition.y)).second,
           "{}: lies upon another one in the tree", place);
    Expect(problems, !skill.Levels.empty(), "{}: cannot be learned without levels", place);
    // A single level numbered 1 marks a skill that can't grow; otherwise the count starts at 2. So
    // {1} and {2, 3, 4} pass, while {1, 2} is compared with 2 and 3 and gives two messages. An
    // empty list stops at the size test, before Levels[0] is read.
    bool canGrow = skill.Levels.size() != 1 || skill.Levels[0].Level != 1;
    for (int next = canGrow ? 2 : 1; const SkillLevelData& level : skill.Levels)
      Expect(problems, level.Level == next++, "{}: its levels must count up from 2", place);
  }
  for (const StartSkillConfig& start : skills.StartSkills) {
    auto* skill = Find(skills.Data, &SkillConfig::SkillId, start.SkillId);
    Expect(problems, skill && skill->Type == SkillType::Active && start.SlotNumber >= 1 && start.SlotNumber <= 4,
           "SkillsConfig.StartSkills[{}]: must be active and in one of the slots 1 to 4", start.SkillId);
  }
}

void CheckMercenaries(const Content& content, Problems& problems) {
  auto& config = content.Get<MercenariesConfig>();
  for (const MercenaryConfig& mercenary : config.Data) {
    std::string place = fmt::format("MercenariesConfig.Data[{}]", mercenary.Id);
    // Finds the price row of the mercenary's rarity and requires each given list in it to have at
    // least MaxLevel entries. With a MaxLevel of 5, a list of 4 fails. A missing row fails too,
    // before a list is touched.
    auto covers = [&](const auto& prices, auto... lists) {
      using Entry = std::remove_cvref_t<decltype(prices[0])>;
      auto* price = Find(prices, &Entry::Rarity, mercenary.Rarity);
      return price && ((int32_t((price->*lists).size()) >= mercenary.MaxLevel) && ...);
    };
    Expect(problems,
           covers(config.RaritiesUpgradePrices, &RarityUpgradePrice::CurrencyPrices,
                  &RarityUpgradePrice::AdditionalPrices) &&
               covers(config.RaritiesRevivePrices, &RarityRevivePrice::CurrencyPrices) &&
               covers(config.UnsummonCompensations, &RarityUnsummonCompensation::Compensation),
           "{}: has no price for each of its levels", place);
    Expect(problems,
           Find(config.SummonCurrencyPrices, &SummonCurrencyPrice::SummonCurrencyItemType, mercenary.PriceItemType),
           "{}: nothing says what a summon by {} costs", place, mercenary.PriceItemType);
  }
  // This is the reverse of the test above: a currency with a summon price needs at least one
  // mercenary that is bought with it and whose Weight exceeds the default Decimal.
  for (const SummonCurrencyPrice& price : config.SummonCurrencyPrices)
    Expect(problems,
           std::ranges::any_of(config.Data,
                               [&](const MercenaryConfig& mercenary) {
                                 return mercenary.PriceItemType == price.SummonCurrencyItemType &&
                                        mercenary.Weight > Decimal();
                               }),
           "MercenariesConfig: nobody comes for {}", price.SummonCurrencyItemType);
  Expect(problems, config.SlotsPrices.size() == 4, "MercenariesConfig: the party has four places to sell");
  // Buffs are looked up by SlotIndex, counted from 0, so their order in the document doesn't
  // matter.
  for (int slot = 0; slot < Backend::Shared::Services::Mercenaries::MercenariesService::PlacesCount; slot++)
    Expect(problems, Find(config.SlotsBuffs, &SlotBuffs::SlotIndex, slot), "MercenariesConfig: place {} gives nothing",
           slot);
}

void CheckFractions(const Content& content, Problems& problems) {
  for (const Fractions::FractionConfig& fraction : content.Get<Fractions::FractionsConfig>().Data) {
    std::string place = fmt::format("FractionsConfig.Data[{}]", fraction.FractionId);
    // Declared outside the loop over levels, so that buffs are compared across all levels of a
    // fraction.
    const std::type_info* kind = nullptr;
    // The first level may have any Count, and each later one must be one higher than the level
    // before it. Counts 2, 3, 4 pass; 2, 4, 5 give one message, because last moves on to 4 after
    // the gap.
    for (int32_t last = 0; const Fractions::FractionBuffLevel& level : fraction.BuffsLevels) {
      Expect(problems, last == 0 || level.Count == last + 1, "{}: its levels have a gap", place);
      last = level.Count;
      Expect(problems, !level.Buffs.empty(), "{}: a level gives nothing", place);
      for (const auto& buff : level.Buffs) {
        // Applied to a reference to a polymorphic object, typeid gives the type of the actual buff
        // and not of its base.
        const Fractions::FractionBuff& held = *buff;
        Expect(problems, !kind || *kind == typeid(held), "{}: mixes two kinds of buffs", place);
        kind = &typeid(held);
      }
    }
  }
}

}  // namespace ContentCheck
