/*
 * Answers how teams and units regard each other from a square table, built once from the
 * configuration, with the regarding team as the row and the regarded one as the column. Questions
 * about units are turned into questions about their teams, and the search for enemies uses the
 * same table before it measures distance.
 */
#include "units/teams/TeamsService.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "units/registry/UnitsService.h"

namespace Features::Teams {

using Network::Shared::Configs::Teams::Relation;
using Network::Shared::Configs::Teams::TeamData;
using Network::Shared::Configs::Teams::TeamsConfig;

TeamsService::TeamsService(const TeamsConfig& config, const Units::UnitsService& unitsService)
    : _unitsService(unitsService) {
  size_t count = config.Data.size();
  for (size_t id = 0; id < count; id++) {
    // Looking up each number below the count also catches duplicates: ids 0, 0 and 1 make a count
    // of 3, and 2 is then missing.
    auto team = std::ranges::find(config.Data, TeamId(id), &TeamData::Id);
    if (team == config.Data.end()) throw std::invalid_argument(fmt::format("team {} is not described", id));
    std::vector<RelationType>& row = _relations.emplace_back(count, RelationType::Neutral);
    // Set before the overriding relations, so an entry for the team itself can replace it.
    row[id] = RelationType::Ally;
    // Of two entries for one team the first counts.
    for (size_t i = team->OverridingRelations.size(); i-- > 0;) {
      const Relation& relation = team->OverridingRelations[i];
      // An entry for a team outside the table is passed over.
      if (size_t(relation.Id) < count) row[size_t(relation.Id)] = relation.RelationType;
    }
  }
}

RelationType TeamsService::GetRelationType(TeamId team, TeamId to) const {
  // A negative id becomes a huge size_t, so this comparison rejects it as well.
  if (size_t(team) < _relations.size() && size_t(to) < _relations.size()) return _relations[size_t(team)][size_t(to)];
  Log::WarnOnce(fmt::format("team {} {}", int(team), int(to)), "There is no team {} or {}", int(team), int(to));
  return RelationType::Neutral;
}

RelationType TeamsService::GetRelationType(const Units::UnitId& unitId, const Units::UnitId& to) const {
  auto unit = _unitsService.TryGetUnit(unitId), other = _unitsService.TryGetUnit(to);
  return unit && other ? GetRelationType(unit->Data.TeamId, other->Data.TeamId) : RelationType::Neutral;
}

std::vector<Units::UnitId> TeamsService::EnemiesWithin(const Units::UnitInstance& unit, float gap, Among among) const {
  std::vector<Units::UnitId> found;
  for (const Units::UnitId& id : _unitsService.Units()) {
    Units::UnitInstance other = _unitsService.GetUnitInstance(id);
    // The unit's own view of the other team decides, not the reverse. Unless the configuration
    // overrides it, its own team is an ally, which leaves out the unit itself.
    if ((among == Among::TheDeadToo || other.IsAlive()) &&
        GetRelationType(unit.Data.TeamId, other.Data.TeamId) == RelationType::Enemy &&
        unit.View.GapTo(other.View) <= gap)
      found.push_back(id);
  }
  return found;
}

}  // namespace Features::Teams

template struct Core::Service<Features::Teams::TeamsService>;
