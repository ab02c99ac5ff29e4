#pragma once
#include "engine/base/Color.h"
#include "engine/base/Record.h"
#include "engine/render/RenderPass.h"
#include "engine/scene/Component.h"

namespace Engine {

class RenderTexture;

/// A point in viewport coordinates (0 to 1) and its distance in front of the camera. Behind the camera the distance is
/// negative and the position is meaningless.
struct ViewportPoint {
  Vector2 Position{0};
  float Distance = 0;
  bool IsInFront() const { return Distance > 0; }
};

/// Renders the scene along its object's forward direction, to the screen or to a render texture.
class Camera : public Component {
public:
  /// Vertical, in degrees.
  float FieldOfView = 60;
  float Near = 0.3f;
  float Far = 200;
  /// Cameras render in ascending order; the last one that renders to the screen overwrites it.
  float Order = 0;
  /// With a `Target` it may be transparent, so that the UI behind the image shows through.
  Color ClearColor{0, 0, 0, 1};
  /// Culling mask. With 0 the camera is skipped; the UI is still drawn.
  uint32_t Layers = ~0u;
  /// The render target; null for the screen.
  std::shared_ptr<RenderTexture> Target;
  /// The scene's resolution as a fraction of the screen's.
  float RenderScale = 1;
  /// When false, the scene is rendered at full resolution and `Chain` is skipped.
  bool ChainEnabled = true;
  /// Renders the scene to an HDR target, so that the passes of `Chain` get values above 1.
  bool Hdr = false;
  /// Whether passes may sample the scene's depth as "_DepthTexture".
  bool DepthTexture = false;

  /// Passes that run after the opaque geometry, after the transparent geometry, and as the post-processing chain. With
  /// an empty chain the image is converted to sRGB and antialiased as `Quality` says.
  RenderPasses AfterOpaque;
  RenderPasses AfterTransparent;
  RenderPasses Chain;

  Matrix4 ViewMatrix() const;
  Matrix4 ProjectionMatrix(float aspect) const;
  /// Width / height of the render target, or of the screen without one.
  float Aspect() const;

  ViewportPoint WorldToViewport(Vector3 point) const;
  /// The origin (on the near plane) and direction of the ray through a viewport point (0 to 1).
  std::pair<Vector3, Vector3> ViewportToRay(Vector2 point) const;

  /// Renders once, immediately, even if the camera is disabled.
  void Render();

  RECORD(FieldOfView, Near, Far, Order, ClearColor, Layers)

protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
