#pragma once
#include "core/resources/ResourcesService.h"
#include "units/combat/ProjectileViews.h"
#include "units/teams/TeamsService.h"

namespace Features::Player {

using Teams::TeamId;

/// Puts up walls against projectiles and knows whose they are.
class ProjectileBlockerService {
public:
  explicit ProjectileBlockerService(const ResourcesService& resourcesService) : _resourcesService(resourcesService) {}

  /// The team's friends shoot through. Fails when there is no such template.
  ProjectileBlockerView& SpawnBlocker(const std::string& path, TeamId teamId, Vector3 position, Quaternion rotation);
  /// The wall goes when its view has vanished; until then it is nobody's.
  void DestroyBlocker(ProjectileBlockerView& view);
  /// The team of a wall; King for one that is nobody's.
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
