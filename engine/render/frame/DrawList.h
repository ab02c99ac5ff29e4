#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Shapes.h"
#include "engine/render/ColorBytes.h"
#include "engine/render/device/ShaderLibrary.h"
#include "engine/render/frame/Frustum.h"
#include "engine/render/Material.h"

namespace Engine {

/// A vertex of the quads that particles, trails and lines are made of.
struct SpriteVertex {
  Vector4 Position;  // shaders read xyz; w is there because particles are computed with SIMD
  Vector2 Uv;
  ColorBytes Color;
};

/// One object's lighting as the shaders read it: up to four indices into the frame's point lights, then the ambient
/// light's spherical harmonics.
using ObjectLight = std::array<Vector4, 8>;

/// One of many upright instances that share a mesh and lighting.
struct MeshInstance {
  Vector3 Position{0};
  float Scale = 1;
  Vector2 Forward{0, 1};  // x and z of the forward direction, multiplied by Scale
  float Shade = 1;        // brightness factor, for shaders that use it
};

/// Everything that one camera draws in one frame, grouped into batches for instanced drawing.
class DrawList {
public:
  /// How an object's vertices are transformed to world space.
  enum class TransformKind { Matrix, Bones, Instances };

  /// Objects with equal keys are drawn in one batch.
  struct BatchKey {
    const Engine::Material* Material = nullptr;
    const MaterialValues* Overrides = nullptr;  // the renderer's own shader values, or null
    const Engine::Mesh* Mesh = nullptr;         // null for sprites
    uint32_t FirstIndex = 0;
    uint32_t IndexCount = 0;
    TransformKind Kind = TransformKind::Matrix;
    bool ReceivesShadows = false;
    bool operator==(const BatchKey& other) const;
  };

  struct Object {
    ObjectLight Light;
    TransformKind Kind = TransformKind::Matrix;
    uint32_t First = 0;  // index into the matrices or instances
    uint32_t Count = 0;
  };

  /// Objects that are drawn together.
  struct Batch {
    BatchKey Key;
    std::vector<uint32_t> Objects;
  };

  /// A transparent submesh or range of sprites. These are not batched, and are drawn back to front.
  struct Transparent {
    BatchKey Key;
    float Distance = 0;
    uint32_t Object = 0;
    uint32_t Order = 0;
    uint32_t FirstVertex = 0;  // sprites only
    uint32_t VertexCount = 0;
  };

  /// The state that applies to subsequent Add calls.
  struct DrawState {
    std::span<const std::shared_ptr<const Material>> Materials;  // one per submesh; the last covers the rest
    const MaterialValues* Overrides = nullptr;
    ObjectLight Light{Vector4(-1)};
    const Material* Outline = nullptr;  // if set, the object is drawn in the foreground
    Vector3 Center{0};
    bool IsVisible = true;
    bool CastsShadows = false;
    bool ReceivesShadows = false;
  };

  explicit DrawList(ShaderLibrary& shaders) : _shaders(shaders) {}

  /// Clears the list for a new view.
  void Begin(const Matrix4& cameraToWorld, const Frustum& frustum);
  void SetState(const DrawState& state) { _state = state; }
  /// For a renderer with several meshes, each with its own material.
  void SetMaterial(const std::shared_ptr<const Material>& material) { _state.Materials = {&material, 1}; }
  /// Sorts the transparent geometry back to front.
  void Finish();

  Vector3 ViewPosition() const { return _camera[3]; }
  Vector3 ViewRight() const { return _camera[0]; }
  Vector3 ViewUp() const { return _camera[1]; }
  Vector3 ViewForward() const { return _camera[2]; }
  /// Whether the current renderer is in the view frustum. One that is not may still cast a shadow.
  bool IsVisible() const { return _state.IsVisible; }
  const Frustum& ViewFrustum() const { return _frustum; }

  void AddMesh(const Mesh& mesh, const Matrix4& toWorld);
  /// Adds the instances of a mesh that pass frustum culling.
  void AddInstances(const Mesh& mesh, std::span<const MeshInstance> instances);
  /// Adds a skinned mesh. The matrices transform from bind pose to world space.
  void AddMesh(const Mesh& mesh, std::span<const Matrix4> bones);
  /// Allocates quads of four vertices each: lower left, lower right, upper left, upper right. The span is valid until
  /// the next call.
  std::span<SpriteVertex> AddSprites(size_t count);

  std::span<const Batch> Opaques() const { return {_opaques.List.data(), _opaques.Count}; }
  std::span<const Batch> Casters() const { return {_casters.List.data(), _casters.Count}; }
  std::span<const Transparent> Transparents() const { return _transparents; }
  /// The batches drawn in front of all opaque geometry, and their outlines.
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
  /// Reuses the batches' memory from frame to frame.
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
  std::vector<SpriteVertex> _vertices;  // never shrinks: initializing vertices costs as much as writing them
  size_t _vertexCount = 0;
};

}  // namespace Engine
