/*
 * Keeps the lists of active surfaces and agents and answers queries over them. Queries for a path
 * or a trace pick the mesh closest to the start with FindMesh and leave the rest to it, so they do
 * not cross from one surface to another. Once per frame, Step moves the agents through the crowd.
 */
#include "engine/navigation/Navigation.h"

#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"

namespace Engine {

struct Navigation::State {
  std::vector<NavSurface*> Surfaces;
  std::vector<NavAgent*> Agents;
  Crowd Walkers;
  FrameStep Step{Phase::Crowd, "Navigation", &Navigation::Step};
};

Navigation::State& Navigation::Get() {
  static State* state = new State;  // outlives every object
  return *state;
}

NavSurface& Navigation::BuildSurface(SceneObject& root) {
  if (auto* surface = root.Find<NavSurface>()) {
    surface->Build();
    return *surface;
  }
  return root.Add<NavSurface>();
}

const NavMesh* Navigation::FindMesh(Vector3 point, float radius, Vector3* nearest) {
  const NavMesh* found = nullptr;
  for (const NavSurface* surface : Get().Surfaces) {
    // Each hit shrinks the radius to its distance, so a later surface has to be closer to win:
    // after a hit at 3 m, a search that began with 5 m goes on with 3 m.
    auto place = surface->GetMesh().Nearest(point, radius);
    if (!place) continue;
    radius = glm::distance(*place, point);
    found = &surface->GetMesh();
    if (nearest) *nearest = *place;
  }
  return found;
}

std::optional<Vector3> Navigation::Nearest(Vector3 point, float radius) {
  Vector3 nearest;
  return FindMesh(point, radius, &nearest) ? std::optional(nearest) : std::nullopt;
}

NavTrace Navigation::Trace(Vector3 from, Vector3 to) {
  const NavMesh* mesh = FindMesh(from, NavMesh::Reach);
  // Without ground near the start, the trace counts as blocked on the spot.
  return mesh ? mesh->Trace(from, to) : NavTrace{.Blocked = true, .End = from};
}

void Navigation::FindPath(Vector3 from, Vector3 to, NavPath& path) {
  if (const NavMesh* mesh = FindMesh(from, NavMesh::Reach)) return mesh->FindPath(from, to, path);
  path.Status = PathStatus::Invalid;
  path.Corners.clear();
}

std::vector<uint8_t> Navigation::Mask(const Bounds& box, int size, float radius) {
  std::vector<uint8_t> picture(size_t(size) * size);
  for (const NavSurface* surface : Get().Surfaces) surface->GetMesh().Paint(box, size, radius, picture);
  return picture;
}

void Navigation::Add(NavAgent& agent) {
  Get().Agents.push_back(&agent);
  Get().Walkers.Add(agent);
}

void Navigation::Remove(NavAgent& agent) {
  std::erase(Get().Agents, &agent);
  Get().Walkers.Remove(agent);
}

void Navigation::Add(NavSurface& surface) { Get().Surfaces.push_back(&surface); }

void Navigation::Remove(NavSurface& surface) {
  // A surface that was not in the list may have no mesh, and GetMesh would dereference null.
  if (std::erase(Get().Surfaces, &surface)) Clear(surface.GetMesh());
}

void Navigation::Clear(const NavMesh& mesh) {
  for (NavAgent* agent : Get().Agents)
    if (agent->IsOn(mesh)) agent->Leave();
}

void Navigation::Step() {
  State& state = Get();
  // Catch runs for every agent before the crowd moves, and Turn only after it.
  for (NavAgent* agent : state.Agents) agent->Catch();
  state.Walkers.Step(Clock::Delta());
  for (NavAgent* agent : state.Agents) agent->Turn(Clock::Delta());
}

}  // namespace Engine
