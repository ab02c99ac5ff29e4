#pragma once
#include "Mesh.h"

namespace Art {

/// A bounding volume hierarchy for ray casts against a mesh. Used for ambient occlusion, for projecting marks onto a
/// surface, and for icons and contact sheets. The mesh must outlive it.
class RayTree {
public:
  struct Hit {
    float Distance = 0;
    uint32_t Triangle = 0;
    float U = 0, V = 0;  // barycentric weights of the second and third vertex
    bool Front = false;
  };

  explicit RayTree(const Mesh& mesh);

  std::optional<Hit> Cast(Vector3 origin, Vector3 direction, float length) const;
  /// The surface at a hit: position, normal, colour and bones, interpolated between the vertices.
  Vertex Surface(const Hit& hit) const;

private:
  struct Node {
    Vector3 Low, High;
    uint32_t First = 0;  // first triangle, or the second child
    uint32_t Count = 0;  // 0 in a node with children
    int Axis = 0;        // the split axis
  };

  void Build(uint32_t first, uint32_t count);

  const Mesh& _mesh;
  std::vector<uint32_t> _order;
  std::vector<Vector3> _centres;
  std::vector<Node> _nodes;
};

}  // namespace Art
