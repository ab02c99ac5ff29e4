#pragma once
#include "engine/render/frame/SceneLights.h"
#include "engine/render/frame/ShadowMap.h"
#include "engine/render/frame/SpriteBuffer.h"
#include "engine/render/RenderPass.h"

namespace Engine {

class Camera;
class Renderer;

/// Draws what a camera sees: chooses it, lights it and hands it to the device.
class ScenePainter {
public:
  explicit ScenePainter(GraphicsDevice& device)
      : _device(device), _list(device.Shaders), _shadows(device), _sprites(device.Lifetime) {}

  /// A mesh that the game draws for one frame only.
  struct SingleMesh {
    const Engine::Mesh* Mesh;
    Matrix4 ToWorld;
    std::shared_ptr<const Engine::Material> Material;
  };
  std::vector<SingleMesh> SingleMeshes;

  /// Draws the scene and, in between, the passes of the camera's two hooks.
  void Paint(Camera& camera, const std::shared_ptr<RenderTexture>& target, const RenderPasses& afterOpaque,
             const RenderPasses& afterTransparent);

private:
  /// Something in the camera's layers. It may be drawn, or only throw its shadow into the picture.
  struct Candidate {
    const Renderer* Source;
    Bounds Box;
    bool IsVisible;
  };

  void FindCandidates(const Camera& camera);
  /// Turns the shadow map to what takes shadows in this picture, if anything does.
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
