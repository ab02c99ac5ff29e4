#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Shapes.h"
#include "engine/render/ColorBytes.h"
#include "engine/render/device/ShaderLibrary.h"
#include "engine/render/frame/Frustum.h"
#include "engine/render/Material.h"

namespace Engine {

/// A corner of the flat pictures that particles, trails and lines are made of.
struct SpriteVertex {
  Vector4 Position;  // four numbers, of which shaders read three: particles are reckoned in lanes
  Vector2 Uv;
  ColorBytes Color;
};

/// The light that one object stands in, as the shaders read it: the places of up to four lights in the frame's list,
/// and the light from all around.
using ObjectLight = std::array<Vector4, 8>;

/// One of many upright things that share a mesh and the light.
struct MeshInstance {
  Vector3 Position{0};
  float Scale = 1;
  Vector2 Forward{0, 1};  // x and z of the way that its front looks, as long as its size
  float Shade = 1;        // below 1 it is darker, if its shader heeds that
};

/// Everything that one camera draws in one frame, ordered so that all like things need one draw.
class DrawList {
public:
  /// What says where the corners of an object are.
  enum class TransformKind { Matrix, Bones, Instances };

  /// What makes two objects like things.
  struct BatchKey {
    const Engine::Material* Material = nullptr;
    const MaterialValues* Overrides = nullptr;  // none: the renderer has no values of its own
    const Engine::Mesh* Mesh = nullptr;         // none: sprites
    uint32_t FirstIndex = 0;
    uint32_t IndexCount = 0;
    TransformKind Kind = TransformKind::Matrix;
    bool ReceivesShadows = false;
    bool operator==(const BatchKey& other) const;
  };

  struct Object {
    ObjectLight Light;
    TransformKind Kind = TransformKind::Matrix;
    uint32_t First = 0;  // of its matrices or copies
    uint32_t Count = 0;
  };

  /// Like things that are drawn together.
  struct Batch {
    BatchKey Key;
    std::vector<uint32_t> Objects;
  };

  /// Something that can be seen through. Each is drawn by itself, the farthest first.
  struct Transparent {
    BatchKey Key;
    float Distance = 0;
    uint32_t Object = 0;
    uint32_t Order = 0;
    uint32_t FirstVertex = 0;  // of sprites
    uint32_t VertexCount = 0;
  };

  /// What the next additions have in common.
  struct DrawState {
    std::span<const std::shared_ptr<const Material>> Materials;  // one a submesh, the last one for all that follow
    const MaterialValues* Overrides = nullptr;
    ObjectLight Light{Vector4(-1)};
    const Material* Outline = nullptr;  // one lets it be seen before everything else
    Vector3 Center{0};
    bool IsVisible = true;
    bool CastsShadows = false;
    bool ReceivesShadows = false;
  };

  explicit DrawList(ShaderLibrary& shaders) : _shaders(shaders) {}

  /// Empties the list for a new picture, seen from here.
  void Begin(const Matrix4& cameraToWorld, const Frustum& frustum);
  void SetState(const DrawState& state) { _state = state; }
  /// For a subject of several meshes, each with a material of its own.
  void SetMaterial(const std::shared_ptr<const Material>& material) { _state.Materials = {&material, 1}; }
  /// Brings what is seen through into its order.
  void Finish();

  Vector3 ViewPosition() const { return _camera[3]; }
  Vector3 ViewRight() const { return _camera[0]; }
  Vector3 ViewUp() const { return _camera[1]; }
  Vector3 ViewForward() const { return _camera[2]; }
  /// Whether the camera sees the subject; things that are not seen may still throw a shadow.
  bool IsVisible() const { return _state.IsVisible; }
  const Frustum& ViewFrustum() const { return _frustum; }

  void AddMesh(const Mesh& mesh, const Matrix4& toWorld);
  /// The same mesh in many places, of which only those in view are taken.
  void AddInstances(const Mesh& mesh, std::span<const MeshInstance> instances);
  /// A mesh that is bent by its bones, which lead from the bind pose to the world.
  void AddMesh(const Mesh& mesh, std::span<const Matrix4> bones);
  /// Makes room for flat pictures of four corners each: lower left, lower right, upper left, upper right. They are to
  /// be filled before the next call.
  std::span<SpriteVertex> AddSprites(size_t count);

  std::span<const Batch> Opaques() const { return {_opaques.List.data(), _opaques.Count}; }
  std::span<const Batch> Casters() const { return {_casters.List.data(), _casters.Count}; }
  std::span<const Transparent> Transparents() const { return _transparents; }
  /// What is seen before all solids, and the edges around it.
  std::span<const Batch> Foreground() const { return {_foreground.List.data(), _foreground.Count}; }
  std::span<const Batch> Outlines() const { return {_outlines.List.data(), _outlines.Count}; }
  const Object& At(uint32_t object) const { return _objects[object]; }
  std::span<const Matrix4> MatricesOf(const Object& object) const {
    return {_matrices.data() + object.First, object.Count};
  }
  std::span<const MeshInstance> InstancesOf(const Object& object) const {
    return {_instances.data() + object.First, object.Count};
  }
  std::span<const SpriteVertex> SpriteVertices() const { return {_vertices.data(), _vertexCount}; }

private:
  /// Groups keep their memory from frame to frame.
  struct BatchList {
    std::vector<Batch> List;
    size_t Count = 0;
    void Add(const BatchKey& key, uint32_t object);
  };

  void AddObject(const Mesh& mesh, TransformKind kind, size_t first, size_t count);
  void AddSubmesh(const BatchKey& key, uint32_t object);
  Transparent& AddTransparent(const BatchKey& key);

  ShaderLibrary& _shaders;
  DrawState _state;
  std::array<Vector3, 4> _camera;
  Frustum _frustum{Matrix4(1)};
  BatchList _opaques;
  BatchList _casters;
  BatchList _foreground;
  BatchList _outlines;
  std::vector<Transparent> _transparents;
  std::vector<Object> _objects;
  std::vector<Matrix4> _matrices;
  std::vector<MeshInstance> _instances;
  std::vector<SpriteVertex> _vertices;  // keeps its size, since clearing the corners would cost as much as writing them
  size_t _vertexCount = 0;
};

}  // namespace Engine
