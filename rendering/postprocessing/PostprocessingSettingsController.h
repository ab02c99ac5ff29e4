#pragma once
#include "rendering/postprocessing/PostprocessingController.h"

namespace Rendering {

/// Applies quality settings to the PostprocessingController on its object, every frame.
class PostprocessingSettingsControllerBase : public Component {
protected:
  void Created() override;
  void Update() override { Apply(GetController()); }

  PostprocessingController& GetController() { return *_controller; }
  virtual void Apply(PostprocessingController& controller) = 0;

private:
  PostprocessingController* _controller = nullptr;
};

/// Applies the GraphicsSettings. The game's camera has one.
class PostprocessingSettingsController : public PostprocessingSettingsControllerBase {
public:
  RECORD()

private:
  void Apply(PostprocessingController& controller) override;
};

/// Applies a fixed render scale and upscaler, regardless of the player's settings.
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
