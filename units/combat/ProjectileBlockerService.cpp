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
  auto* blocker = _resourcesService.LoadResource<ProjectileBlockerView>(path);
  if (!blocker) throw std::invalid_argument(fmt::format("there is no projectile blocker {}", path));
  ProjectileBlockerView& view = Instantiate(*blocker, {position, rotation});
  _blockers.emplace_back(view, teamId);
  view.Play();
  return view;
}

void ProjectileBlockerService::DestroyBlocker(ProjectileBlockerView& view) {
  std::erase_if(_blockers, [&](const auto& blocker) { return !blocker.first || blocker.first == &view; });
  view.TasksWhileAlive().Run(VanishAndDestroy(view));
}

TeamId ProjectileBlockerService::GetBlockerTeam(const ProjectileBlockerView& view) const {
  auto found = std::ranges::find_if(_blockers, [&](const auto& blocker) { return blocker.first == &view; });
  return found == _blockers.end() ? TeamId::King : found->second;
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::ProjectileBlockerService>;
