#pragma once
#include "engine/base/Color.h"
#include "engine/base/Record.h"
#include "engine/render/RenderPass.h"
#include "engine/scene/Component.h"

namespace Engine {

class RenderTexture;

/// A point in a view: x and y from 0 to 1 across the picture, and how far in front of the camera. Behind the camera the
/// distance is negative and x and y mean nothing.
struct ViewportPoint {
  Vector2 Position{0};
  float Distance = 0;
  bool IsInFront() const { return Distance > 0; }
};

/// Draws what its object looks at, along the object's forward direction, onto the screen or into a texture.
class Camera : public Component {
public:
  /// Degrees from the lower to the upper edge of the picture.
  float FieldOfView = 60;
  float Near = 0.3f;
  float Far = 200;
  /// Cameras draw in rising order; the last one to draw the screen covers it.
  float Order = 0;
  /// In the picture of a `Target` it may be seen through: then the window behind shows around what is drawn.
  Color ClearColor{0, 0, 0, 1};
  /// The layers it sees. With none it draws nothing, and the user interface goes on.
  uint32_t Layers = ~0u;
  /// Where the picture goes: the screen when none.
  std::shared_ptr<RenderTexture> Target;
  /// Share of the screen's size at which the scene is drawn.
  float RenderScale = 1;
  /// Off: drawn at full size and without the passes of `Chain`.
  bool ChainEnabled = true;
  /// Keeps light that is brighter than white for the passes of `Chain`.
  bool Hdr = false;
  /// Whether passes may read the scene's depth as "_DepthTexture".
  bool DepthTexture = false;

  /// Drawn over the opaque things, over the transparent ones, and then from one picture to the next up to the screen.
  /// An empty chain smooths the picture as `Quality` says.
  RenderPasses AfterOpaque;
  RenderPasses AfterTransparent;
  RenderPasses Chain;

  Matrix4 ViewMatrix() const;
  Matrix4 ProjectionMatrix(float aspect) const;
  /// Width over height of its target or, without one, of the screen.
  float Aspect() const;

  ViewportPoint WorldToViewport(Vector3 point) const;
  /// The ray's start on the near plane and its direction, for a point of the picture from 0 to 1.
  std::pair<Vector3, Vector3> ViewportToRay(Vector2 point) const;

  /// Draws once, now, also when it is switched off.
  void Render();

  RECORD(FieldOfView, Near, Far, Order, ClearColor, Layers)

protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
