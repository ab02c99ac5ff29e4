#pragma once
#include "core/resources/ResourcesService.h"
#include "units/combat/ProjectileViews.h"
#include "units/teams/TeamsService.h"

namespace Features::Player {

using Teams::TeamId;

/// Spawns walls that block projectiles, and tracks their teams.
class ProjectileBlockerService {
public:
  explicit ProjectileBlockerService(const ResourcesService& resourcesService) : _resourcesService(resourcesService) {}

  /// The team's allies shoot through it. Throws when there is no such template.
  ProjectileBlockerView& SpawnBlocker(const std::string& path, TeamId teamId, Vector3 position, Quaternion rotation);
  /// The wall is destroyed when its view has vanished; until then it has no team.
  void DestroyBlocker(ProjectileBlockerView& view);
  /// The team of a wall; King for one that has none.
  TeamId GetBlockerTeam(const ProjectileBlockerView& view) const;

private:
  struct Blocker {
    Handle<ProjectileBlockerView> View;
    Teams::TeamId TeamId;
  };

  const ResourcesService& _resourcesService;
  std::vector<Blocker> _blockers;
};

}  // namespace Features::Player
