#pragma once
#include "engine/render/frame/SceneLights.h"
#include "engine/render/frame/ShadowMap.h"
#include "engine/render/frame/SpriteBuffer.h"
#include "engine/render/RenderPass.h"

namespace Engine {

class Camera;
class Renderer;

/// Renders a camera's view of the scene: culling, lighting, batching, shadows and draw calls.
class ScenePainter {
public:
  explicit ScenePainter(GraphicsDevice& device)
      : _device(device), _list(device.Shaders), _shadows(device), _sprites(device.Lifetime) {}

  /// A mesh submitted with `Graphics::DrawMesh`, for one frame.
  struct SingleMesh {
    const Engine::Mesh* Mesh;
    Matrix4 ToWorld;
    std::shared_ptr<const Engine::Material> Material;
  };
  std::vector<SingleMesh> SingleMeshes;

  /// Renders the scene, running the passes after the opaque and after the transparent geometry.
  void Paint(Camera& camera, const std::shared_ptr<RenderTexture>& target, const RenderPasses& afterOpaque,
             const RenderPasses& afterTransparent);

private:
  /// A renderer on one of the camera's layers. It may be visible, or only cast a shadow into the view.
  struct Candidate {
    const Renderer* Source;
    Bounds Box;
    bool IsVisible;
  };

  void FindCandidates(const Camera& camera);
  /// Fits the shadow map to the visible shadow receivers, or turns shadows off if there are none.
  void AimShadows(const Matrix4& viewProjection);
  void Collect();
  static const Material* FindOutline(const Renderer& renderer);
  void CollectSingles();
  FrameBlock MakeFrame(const Camera& camera, const RenderTexture& target, const Matrix4& viewProjection) const;
  void UploadObjects();
  void DrawBatches(std::span<const DrawList::Batch> batches, std::span<const ObjectTable::Run> runs);
  void DrawForeground();
  void DrawTransparents();
  void DrawMeshes(const DrawList::BatchKey& key, const ObjectTable::Run& objects);

  GraphicsDevice& _device;
  DrawList _list;
  SceneLights _lights;
  ShadowMap _shadows;
  SpriteBuffer _sprites;
  bool _hasShadows = false;
  std::vector<Candidate> _candidates;
  std::vector<ObjectTable::Run> _opaqueRuns, _casterRuns, _foregroundRuns, _outlineRuns, _transparentRuns;
};

}  // namespace Engine
