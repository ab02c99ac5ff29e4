/*
 * Computes occlusion from the scene in one draw and combines it with a copy of the scene in a
 * second. SetEnabled fills in the values that stay constant, while Draw sets those that depend on
 * the camera and the frame.
 */
#include "rendering/postprocessing/AmbientOcclusion.h"

#include "engine/render/Camera.h"

namespace Rendering {

void AmbientOcclusion::SetEnabled(bool isEnabled, const PostprocessingSettings& settings) {
  // While the effect stays on, new settings are ignored: it has to be switched off and on to take
  // them over.
  if (isEnabled == _isEnabled) return;
  _isEnabled = isEnabled;
  MaterialValues& values = _effect.Values();
  // Any other quality leaves both switches off.
  values.SetSwitch(PropertyId("SSAO_MEDIUM"), settings.SSAOQuality == SSAOQuality::Medium);
  values.SetSwitch(PropertyId("SSAO_HIGH"), settings.SSAOQuality == SSAOQuality::High);
  values.SetSwitch(PropertyId("SSAO_DEBUG"), settings.SSAODebug);
  values.SetFloat(PropertyId("_Radius"), settings.SSAORadius);
  values.SetFloat(PropertyId("_Power"), settings.SSAOPower);
  values.SetFloat(PropertyId("_Intensity"), settings.SSAOIntensity);
}

void AmbientOcclusion::Draw(Camera& camera, const RenderTexturePtr& source, const RenderTexturePtr& target) {
  static const PropertyId eyeDepth("_EyeDepth"), viewSize("_ViewSize"), occlusion("_AO");
  float half = std::tan(glm::radians(camera.FieldOfView * 0.5f));
  MaterialValues& values = _effect.Values();
  values.SetVector(eyeDepth, EyeDepth(camera));
  // Half the width and height of the view at distance 1. A 60° field of view gives a half height
  // of about 0.577.
  values.SetVector(viewSize, {half * camera.Aspect(), half, 0, 0});
  Vector2Int size = SizeOf(source);
  RenderTexturePtr ambientOcclusion = _effect.Draw(source, size, RenderTexture::Format::Srgb, 0);
  // Copy the scene, since a bound render target cannot be sampled.
  RenderTexturePtr scene = Graphics::Temporary(size.x, size.y, source->ColorFormat());
  Graphics::Blit(Texture(source), scene);
  values.SetTexture(occlusion, Texture(ambientOcclusion));
  _effect.DrawInto(target, scene, 1);
  // Keeps the effect's values from holding on to this frame's occlusion texture.
  values.Remove(occlusion);
}

// Near must not be zero. With Near 0.1 and Far 100, x is -9.99 and y is 10: depth 0 gives 1/10 =
// 0.1, and depth 1 gives 1/0.01 = 100.
Vector4 EyeDepth(const Camera& camera) {
  return {(camera.Near - camera.Far) / (camera.Near * camera.Far), 1 / camera.Near, 0, 0};
}

}  // namespace Rendering
