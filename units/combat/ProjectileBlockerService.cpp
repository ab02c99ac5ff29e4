/*
 * Creates walls from templates and remembers each one's team until it is told to destroy them.
 * Projectiles ask for that team to decide whether a wall stops them.
 */
#include "units/combat/ProjectileBlockerService.h"

#include "core/container/Service.h"
#include "engine/scene/Template.h"

namespace Features::Player {

namespace {

Task<> VanishAndDestroy(ProjectileBlockerView& view) {
  co_await view.Stop();
  view.GetObject().Destroy();
}

}  // namespace

ProjectileBlockerView& ProjectileBlockerService::SpawnBlocker(const std::string& path, TeamId teamId, Vector3 position,
                                                              Quaternion rotation) {
  // A missing template throws before anything is created or listed.
  auto* blocker = _resourcesService.LoadResource<ProjectileBlockerView>(path);
  if (!blocker) throw std::invalid_argument(fmt::format("there is no projectile blocker {}", path));
  ProjectileBlockerView& view = Instantiate(*blocker, {position, rotation});
  _blockers.push_back({view, teamId});
  view.Play();
  return view;
}

void ProjectileBlockerService::DestroyBlocker(ProjectileBlockerView& view) {
  // The wall leaves the list before it starts to vanish, so it loses its team at once. Entries
  // whose view has already gone are swept out too.
  std::erase_if(_blockers, [&](const Blocker& blocker) { return !blocker.View || blocker.View == &view; });
  view.TasksWhileAlive().Run(VanishAndDestroy(view));
}

TeamId ProjectileBlockerService::GetBlockerTeam(const ProjectileBlockerView& view) const {
  auto found = std::ranges::find_if(_blockers, [&](const Blocker& blocker) { return blocker.View == &view; });
  return found == _blockers.end() ? TeamId::King : found->TeamId;
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::ProjectileBlockerService>;
