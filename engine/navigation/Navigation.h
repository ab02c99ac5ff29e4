#pragma once
#include "engine/navigation/Crowd.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavSurface.h"

namespace Engine {

/// The navigation meshes of all open scenes, and the agents on them.
class Navigation {
public:
  /// Makes an object with everything below it walkable, at once.
  static NavSurface& BuildSurface(SceneObject& root);

  /// The nearest point of any ground, if one lies within radius.
  static std::optional<Vector3> Nearest(Vector3 point, float radius);
  /// A raycast along the mesh under the start.
  static NavTrace Trace(Vector3 from, Vector3 to);
  /// The shortest path on the mesh under the start.
  static void FindPath(Vector3 from, Vector3 to, NavPath& path);

  /// A mask of the ground from above, size cells wide and high, row by row along x from the least z on: 1 where the
  /// lower left corner of a cell, at the height of the box's middle, has ground within radius.
  static std::vector<uint8_t> Mask(const Bounds& box, int size, float radius);

private:
  friend NavAgent;
  friend NavSurface;
  struct State;
  static State& Get();

  static void Add(NavAgent& agent);
  static void Remove(NavAgent& agent);
  static void Add(NavSurface& surface);
  static void Remove(NavSurface& surface);
  /// Takes all agents off a mesh that is being removed.
  static void Clear(const NavMesh& mesh);
  /// The mesh that is nearest to a point, and the nearest position on it.
  static const NavMesh* FindMesh(Vector3 point, float radius, Vector3* nearest = nullptr);
  static void Step();
};

}  // namespace Engine
