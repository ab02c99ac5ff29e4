/*
 * Copies quality choices into the PostprocessingController on the same object, through a virtual
 * Apply that runs at creation and again on each update. Other code that changes the copied fields
 * is therefore overruled at the next update.
 */
#include "rendering/postprocessing/PostprocessingSettingsController.h"

#include "engine/platform/Screen.h"
#include "engine/scene/PartField.h"
#include "rendering/GraphicsSettings.h"

namespace Rendering {

DESCRIBE(PostprocessingSettingsController)
DESCRIBE(PostprocessingRenderScaleController)

namespace {

/// The levels' render scales are meant for high-DPI screens. On others, the highest level maps to full resolution.
float ScaleForScreen(float scale) {
  constexpr float highDpi = 200, highest = 0.7f;
  // At 96 DPI a scale of 0.7 becomes 1 and 0.5 becomes about 0.71; a scale above 0.7 would exceed
  // 1 and is clamped.
  if (Screen::DotsPerInch() < highDpi) scale /= highest;
  return std::clamp(scale, 0.1f, 1.0f);
}

}  // namespace

void PostprocessingSettingsControllerBase::Created() {
  _controller = &GetObject().Get<PostprocessingController>();
  // Applied at once, so that the controller doesn't keep its defaults until the first update.
  Apply(*_controller);
}

void PostprocessingSettingsController::Apply(PostprocessingController& controller) {
  controller.RenderScale = ScaleForScreen(GraphicsSettings::RenderScale);
  controller.UpscaleAlgorithm = GraphicsSettings::UseUpscaler ? UpscaleAlgorithm::Lanczos : UpscaleAlgorithm::None;
  controller.FXAASupported = GraphicsSettings::EnableFXAA;
  controller.SSAOSupported = GraphicsSettings::EnableSSAO;
  controller.DepthOfFieldSupported = GraphicsSettings::EnableDoF;
  controller.BloomSupported = GraphicsSettings::EnableBloom;
  controller.SharpFilterSupported = GraphicsSettings::EnableSharpFilter;
}

void PostprocessingRenderScaleController::Apply(PostprocessingController& controller) {
  controller.RenderScale = std::clamp(_renderScale, 0.1f, 1.0f);
  controller.UpscaleAlgorithm = _upscaleAlgorithm;
}

}  // namespace Rendering
