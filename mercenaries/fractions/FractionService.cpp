/*
 * Rebuilds the buffs of each fraction from scratch whenever the team changes. The events of the
 * mercenary services lead to Update, which goes through the fractions: it withdraws the old
 * modificators, finds the members, picks the level, applies its buffs and publishes the result in
 * the FractionModel that windows read. A private Fraction record joins that model to what is
 * needed to take the buffs back. GetStatBuffs answers from the records as the last Update left
 * them.
 */
#include "mercenaries/fractions/FractionService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"

namespace Features::Mercenaries {

using Backend::Shared::Services::Contains;
using Backend::Shared::Services::Find;
using Network::Shared::Configs::Fractions::FractionBuffLevel;
using Network::Shared::Configs::Fractions::FractionConfig;
using Network::Shared::Configs::Fractions::FractionSkillStatBuff;
using Player::Skills::SkillStats;

namespace {

// A code that can't be parsed gives white, so one bad entry doesn't stop the constructor.
Color ReadColor(const Text& code) {
  try {
    return ParseColor(code.View());
  } catch (const std::exception&) {
    return {1, 1, 1, 1};
  }
}

/// The highest level that this number of members reaches, or null.
const FractionBuffLevel* FindLevel(const FractionConfig& fraction, int32_t members) {
  const FractionBuffLevel* best = nullptr;
  // The levels may come in any order. With levels at 2 and 4 members, 3 members reach the first, 4
  // the second, and 1 member none.
  for (const FractionBuffLevel& level : fraction.BuffsLevels)
    if (level.Count <= members && (!best || level.Count > best->Count)) best = &level;
  return best;
}

}  // namespace

struct FractionService::Fraction {
  // Refers into the configuration, which must therefore outlive the service.
  const FractionConfig& Config;
  std::shared_ptr<FractionModel> Model;
  std::vector<UnitId> Members = {};  // in the team
  // Points into Config.BuffsLevels, or is null when no level is reached.
  const FractionBuffLevel* Level = nullptr;
  // Clearing this list is enough to end these, while those in SkillModificators have to be removed
  // one by one.
  std::vector<Units::TemporaryModificator> UnitModificators = {};
  std::vector<std::pair<std::shared_ptr<SkillStats>, Units::AddedStatModificator<Units::SkillStatId>>>
      SkillModificators = {};
};

FractionService::FractionService(MercenariesService& mercenariesService, MercenaryService& mercenaryService,
                                 const Units::UnitsService& unitsService, const MercenariesConfig& mercenariesConfig,
                                 const FractionsConfig& fractionsConfig,
                                 const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                 const Player::Skills::SkillsService& skillsService,
                                 const LocalizationService& localizationService,
                                 const ResourcesService& resourcesService, const Units::StatsService& statsService)
    : _mercenariesService(mercenariesService),
      _unitsService(unitsService),
      _mercenariesConfig(mercenariesConfig),
      _heroUnitSelectionService(heroUnitSelectionService),
      _skillsService(skillsService),
      _statsService(statsService) {
  for (const FractionConfig& config : fractionsConfig.Data) {
    auto model = std::shared_ptr<FractionModel>(
        new FractionModel{config.FractionId, resourcesService.LoadResource<Sprite>(config.IconPath.View()),
                          ReadColor(config.ColorCode), localizationService.Localize(config.NameLocalizationKey)});
    // Both lists share one model, so what Update writes through _fractions is visible in
    // AllFractions.
    _allFractions.push_back(model);
    _fractions.emplace_back(new Fraction{config, model});
  }
  mercenariesService.MercenaryAddedToTeam.Subscribe(_subscriptions, [this](const Text&, int32_t) { Update(); });
  mercenariesService.MercenaryRemovedFromTeam.Subscribe(_subscriptions, [this](const Text&, int32_t) { Update(); });
  mercenaryService.MemberReplaced.Subscribe(_subscriptions, [this](const UnitId&) { Update(); });
  // The events report only later changes, so the team that already exists is counted here.
  Update();
}

// Defined here because destroying the unique_ptrs needs the complete Fraction type.
FractionService::~FractionService() = default;

std::vector<const FractionService::FractionStatBuff*> FractionService::GetStatBuffs(const Text& mercenaryId) const {
  std::vector<const FractionStatBuff*> buffs;
  for (const auto& fraction : _fractions) {
    // Somebody outside the team is in no Members list and gets an empty result; a member of two
    // fractions collects the buffs of both.
    if (!fraction->Level || !std::ranges::count(fraction->Members, mercenaryId)) continue;
    for (const auto& buff : fraction->Level->Buffs)
      if (auto* statBuff = dynamic_cast<const FractionStatBuff*>(buff.get())) buffs.push_back(statBuff);
  }
  return buffs;
}

std::vector<UnitId> FractionService::FindMembers(const FractionConfig& fraction) const {
  std::vector<UnitId> members;
  for (const TeamMember& member : _mercenariesService.Team()) {
    const MercenaryConfig* config = Find(_mercenariesConfig.Data, &MercenaryConfig::Id, member.MercenaryType);
    // A member whose type isn't in the configuration counts for no fraction.
    if (config && Contains(_unitsService.GetUnitTypeInfo(config->UnitType).Fractions, fraction.FractionId))
      members.push_back(member.Id);
  }
  return members;
}

void FractionService::Update() {
  for (const auto& fraction : _fractions) Update(*fraction);
  // Raised after the loop, so listeners find all fractions up to date.
  FractionsUpdated.Raise();
}

void FractionService::Update(Fraction& fraction) {
  // The old buffs go first; otherwise each change of the team would stack new ones on top of them.
  fraction.UnitModificators.clear();
  for (auto& [stats, modificator] : std::exchange(fraction.SkillModificators, {}))
    stats->RemoveModificator(modificator);

  FractionModel& model = *fraction.Model;
  model.Buffs.clear();
  fraction.Members = FindMembers(fraction.Config);
  auto count = int32_t(fraction.Members.size());
  fraction.Level = FindLevel(fraction.Config, count);
  if (fraction.Level)
    for (const auto& buff : fraction.Level->Buffs) Apply(fraction, *buff);
  // The level's position in the configuration plus one: the second entry gives 2.
  model.BuffsLevel.Set(fraction.Level ? int(fraction.Level - fraction.Config.BuffsLevels.data()) + 1 : 0);
  // Set after the buffs and the level, because whoever is notified of the count may read both.
  model.OccupiedSlotsCount.Set(count);

  // The list changes only when the count leaves or reaches zero, so a fraction keeps its place
  // while its size varies. By now the model is complete for those who hear of the addition.
  bool isShown = std::ranges::find(_teamFractions, fraction.Model) != _teamFractions.end();
  if (count && !isShown) _teamFractions.Add(fraction.Model);
  if (!count && isShown) _teamFractions.Remove(fraction.Model);
}

/// Gives the buff to the members and to the hero, who isn't counted.
void FractionService::Apply(Fraction& fraction, const FractionBuff& buff) {
  // A copy, so that the hero doesn't get into Members and raise the count.
  std::vector<UnitId> targets = fraction.Members;
  targets.push_back(_heroUnitSelectionService.SelectedHeroId());
  auto describe = [&](const auto& described, auto stat) {
    fraction.Model->Buffs.push_back({_statsService.GetStatName(stat), described.Amount,
                                     _statsService.GetBuffStatFormattedValue(stat, described.Amount, described.Type)});
  };
  if (auto* statBuff = dynamic_cast<const FractionStatBuff*>(&buff)) {
    // Targets without a unit or without this stat are skipped.
    for (const UnitId& target : targets)
      if (auto unit = _unitsService.TryGetUnit(target); unit && unit->Stats.Has(statBuff->StatId))
        fraction.UnitModificators.emplace_back(_unitsService, target, statBuff->StatId, statBuff->Type,
                                               statBuff->Amount);
    // Once per buff, however many targets received it.
    describe(*statBuff, statBuff->StatId);
  } else if (auto* skillBuff = dynamic_cast<const FractionSkillStatBuff*>(&buff)) {
    // Each matching stats object gets its own modificator: two targets with three of them each
    // make six entries to remove later.
    for (const UnitId& target : targets)
      for (const auto& stats : _skillsService.GetSkillsStats(target))
        if (stats->Has(skillBuff->SkillStatId))
          fraction.SkillModificators.emplace_back(
              stats, stats->AddModificator(skillBuff->SkillStatId, skillBuff->Type, skillBuff->Amount));
    describe(*skillBuff, skillBuff->SkillStatId);
  }
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::FractionService>;
