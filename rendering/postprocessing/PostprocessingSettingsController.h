#pragma once
#include "rendering/postprocessing/PostprocessingController.h"

namespace Rendering {

/// Tells the PostprocessingController on its object, in every frame, what the device may draw.
class PostprocessingSettingsControllerBase : public Component {
protected:
  void Created() override;
  void Update() override { Apply(GetController()); }

  PostprocessingController& GetController() { return *_controller; }
  virtual void Apply(PostprocessingController& controller) = 0;

private:
  PostprocessingController* _controller = nullptr;
};

/// As the GraphicsSettings say. The game's camera has one.
class PostprocessingSettingsController : public PostprocessingSettingsControllerBase {
public:
  RECORD()

private:
  void Apply(PostprocessingController& controller) override;
};

/// Always the same, whatever the player has chosen.
/// No scene or template of the game uses it.
class PostprocessingRenderScaleController : public PostprocessingSettingsControllerBase {
public:
  RECORD(_renderScale, _upscaleAlgorithm)

private:
  void Apply(PostprocessingController& controller) override;

  float _renderScale = 1;
  UpscaleAlgorithm _upscaleAlgorithm = UpscaleAlgorithm::None;
};

}  // namespace Rendering
