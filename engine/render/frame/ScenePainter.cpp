/*
 * Paints one camera's view into a render target. Paint first does the work on the CPU: it chooses
 * lights, tests renderers against the frustum, aims the shadow map and lets the renderers fill
 * _list. The batches of that list are then uploaded as object runs and drawn: shadow casters,
 * opaques, foreground, transparents. Each run vector is parallel to its part of _list, so both
 * must keep the same order until drawing ends. _hasShadows is settled before collecting, because
 * collecting, the shadow pass and the shader variants depend on it.
 */
#include "engine/render/frame/ScenePainter.h"

#include "engine/render/ActiveComponents.h"
#include "engine/render/Camera.h"
#include "engine/render/InForeground.h"
#include "engine/render/Light.h"
#include "engine/render/LinearColor.h"
#include "engine/render/Quality.h"
#include "engine/render/Renderer.h"
#include "engine/render/SceneLight.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Clock.h"

namespace Engine {

namespace {

/// The fraction of sunlight that a shadow blocks; the rest approximates bounced light.
constexpr float ShadowStrength = 0.92f;
/// The brightness multiplier of emissive surfaces in an HDR target.
constexpr float HdrEmission = 2;
/// Shader time wraps after this many seconds, a whole number of periods of the shaders' swaying.
constexpr double TimePeriod = 20 * 3.14159265358979;

// A detail below 200 gives 0, which also turns shadows off in Paint. Otherwise the setting is
// limited to 0 to 2, so 4 becomes 2.
uint8_t PixelLights() {
  return static_cast<uint8_t>(Quality::ShaderDetail < 200 ? 0 : std::clamp(Quality::PixelLightCount, 0, 2));
}

}  // namespace

void ScenePainter::Paint(Camera& camera, const std::shared_ptr<RenderTexture>& target, const RenderPasses& afterOpaque,
                         const RenderPasses& afterTransparent) {
  float aspect = static_cast<float>(target->Width()) / static_cast<float>(target->Height());
  Matrix4 viewProjection = camera.ProjectionMatrix(aspect) * camera.ViewMatrix();
  _list.Begin(glm::inverse(camera.ViewMatrix()), Frustum(viewProjection));
  // Measuring from 10 units ahead of the camera favours point lights in front of it over those
  // behind.
  _lights.Choose(camera.Layers, camera.GetTransform().Position() + camera.GetTransform().Forward() * 10.0f);
  FindCandidates(camera);
  // AimShadows may still clear this flag, so both steps have to come before Collect, which asks
  // the aimed map about casters.
  _hasShadows = _lights.Sun() && PixelLights() > 0 && Quality::Shadows != ShadowQuality::Off;
  if (_hasShadows) AimShadows(viewProjection);
  Collect();
  // Single meshes have no layer of their own, so the lowest layer bit decides whether this camera
  // shows them.
  if (camera.Layers & 1) CollectSingles();
  _list.Finish();
  // The shadow pass already draws from these runs, so the upload cannot wait until the opaque
  // draws.
  UploadObjects();

  FrameBlock frame = MakeFrame(camera, *target, viewProjection);
  // The shadow pass sets its own frame block and framebuffer, so the camera's are set only after
  // it.
  if (_hasShadows) _shadows.Draw(_list.Casters(), _casterRuns, frame);
  _device.SetFrame(frame);
  _device.DrawInto(*target);
  float alpha = camera.Target ? camera.ClearColor.A : 1;  // the screen is always opaque
  // The clear colour is multiplied by its alpha: white at alpha 0.5 clears to 0.5 in all four
  // channels.
  _device.Clear(Vector4(ToLinear(camera.ClearColor) * alpha, alpha));
  DrawBatches(_list.Opaques(), _opaqueRuns);
  if (target->DepthKind() == RenderTexture::Depth::Readable)
    _device.Textures.BindDepth(ShaderProgram::SceneDepth, *target);
  for (RenderPass* pass : afterOpaque) pass->Draw(camera, target, target);
  // The passes may have changed the frame block or the framebuffer, so both are restored for the
  // remaining draws. The passes after the transparents need no such step, as nothing is drawn
  // after them here.
  if (!afterOpaque.empty()) {
    _device.SetFrame(frame);
    _device.DrawInto(*target);
  }
  DrawForeground();
  DrawTransparents();
  for (RenderPass* pass : afterTransparent) pass->Draw(camera, target, target);
}

// Renderers outside the frustum are kept with IsVisible false, since their shadows may still fall
// into the view. Collect drops those that turn out not to matter.
void ScenePainter::FindCandidates(const Camera& camera) {
  _candidates.clear();
  for (const Renderer* renderer : ActiveComponents<Renderer>::All()) {
    if (!(camera.Layers & Layers::Bit(renderer->GetObject().Layer()))) continue;
    Bounds box = renderer->WorldBounds();
    _candidates.push_back({renderer, box, _list.ViewFrustum().MayIntersect(box)});
  }
}

void ScenePainter::AimShadows(const Matrix4& viewProjection) {
  // The limits start inverted, so without a visible receiver lowest stays above highest and the
  // test below turns shadows off.
  float lowest = 1e9f, highest = -1e9f;
  for (const Candidate& candidate : _candidates) {
    if (!candidate.IsVisible || !candidate.Source->ReceiveShadows) continue;
    lowest = std::min(lowest, candidate.Box.Min().y);
    highest = std::max(highest, candidate.Box.Max().y);
  }
  // The margin accepts a perfectly flat receiver: a floor with both heights at 0 passes as 0 <
  // 0.001.
  _hasShadows = lowest < highest + 0.001f;
  if (_hasShadows) _shadows.Aim(_lights.Sun()->GetTransform().Forward(), viewProjection, lowest, highest);
}

void ScenePainter::Collect() {
  for (const auto& [renderer, box, isVisible] : _candidates) {
    DrawList::DrawState state;
    state.IsVisible = isVisible;
    state.CastsShadows = _hasShadows && renderer->CastShadows && _shadows.MayCastIntoView(box);
    if (!state.IsVisible && !state.CastsShadows) continue;
    state.Materials = renderer->SharedMaterials();
    state.Overrides = renderer->Values.IsEmpty() ? nullptr : &renderer->Values;
    state.ReceivesShadows = renderer->ReceiveShadows;
    state.Outline = FindOutline(*renderer);
    state.Center = box.Center;
    // A renderer that is here only for its shadow needs no lighting, because the shadow pass draws
    // it with a material of its own.
    if (state.IsVisible) state.Light = _lights.LightOn(box, renderer->CustomProbe());
    // The state applies to whatever the renderer adds next, so it has to be set before the
    // renderer's Collect.
    _list.SetState(state);
    renderer->Collect(_list);
  }
}

// The first foreground component that applies wins. The result is null if none does, and the
// pointer is borrowed from the component's Edge.
const Material* ScenePainter::FindOutline(const Renderer& renderer) {
  for (const InForeground* foreground : ActiveComponents<InForeground>::All())
    if (foreground->AppliesTo(renderer)) return foreground->Edge.get();
  return nullptr;
}

// Nothing here tests these meshes against the frustum or empties SingleMeshes. The scene's ambient
// probe is passed as the custom probe, with a default one if there is no scene light.
void ScenePainter::CollectSingles() {
  const SceneLight* scene = SceneLight::Current();
  LightProbe ambient = scene ? scene->AmbientProbe() : LightProbe();
  for (const SingleMesh& single : SingleMeshes) {
    Bounds box = single.Mesh->LocalBounds().Transformed(single.ToWorld);
    DrawList::DrawState state;
    state.Materials = {&single.Material, 1};
    state.Center = box.Center;
    state.Light = _lights.LightOn(box, &ambient);
    _list.SetState(state);
    _list.AddMesh(*single.Mesh, single.ToWorld);
  }
}

// Scalars travel in the spare w components: the emission multiplier, the shadow strength, the
// shader time and each light's falloff factor.
FrameBlock ScenePainter::MakeFrame(const Camera& camera, const RenderTexture& target,
                                   const Matrix4& viewProjection) const {
  FrameBlock frame;
  frame.ViewProjection = viewProjection;
  frame.ShadowMatrix = _shadows.ToMap();
  bool isHdr = target.ColorFormat() == RenderTexture::Format::Hdr;
  frame.CameraPosition = Vector4(camera.GetTransform().Position(), isHdr ? HdrEmission : 1);
  frame.Screen = {target.Width(), target.Height(), 1.0f / target.Width(), 1.0f / target.Height()};
  if (const Light* sun = _lights.Sun()) {
    // Negated, so that it points from the scene towards the sun.
    frame.SunDirection = Vector4(-sun->GetTransform().Forward(), 0);
    frame.SunColor = Vector4(ToLinear(sun->Tint) * sun->Intensity, ShadowStrength);
  }
  for (size_t i = 0; i < _lights.PointLights().size(); i++) {
    const SceneLights::PointLight& light = _lights.PointLights()[i];
    // The factor times the squared distance reaches 1 at the light's range: a range of 5 gives
    // 0.04, and 25 * 0.04 = 1.
    frame.LightPositions[i] = Vector4(light.Position, 1 / (light.Range * light.Range));
    frame.LightColors[i] = Vector4(light.Color, 0);
  }
  // Set after the sun's branch, which overwrites the whole vector with a w of 0. The time wraps in
  // double precision before the cast, so it stays precise in long sessions: 100 seconds become
  // about 37.17.
  frame.SunDirection.w = static_cast<float>(std::fmod(Clock::Time(), TimePeriod));
  return frame;
}

void ScenePainter::UploadObjects() {
  _device.Objects.Begin();
  auto add = [&](std::span<const DrawList::Batch> batches, std::vector<ObjectTable::Run>& runs) {
    runs.clear();
    for (const DrawList::Batch& batch : batches) runs.push_back(_device.Objects.Add(_list, batch.Objects));
  };
  add(_list.Opaques(), _opaqueRuns);
  add(_list.Casters(), _casterRuns);
  add(_list.Foreground(), _foregroundRuns);
  add(_list.Outlines(), _outlineRuns);
  _transparentRuns.clear();
  // Sprites get an empty run as a placeholder, so that a transparent's index also finds its run in
  // DrawTransparents.
  for (const DrawList::Transparent& transparent : _list.Transparents())
    _transparentRuns.push_back(transparent.Key.Mesh ? _device.Objects.Add(_list, {&transparent.Object, 1})
                                                    : ObjectTable::Run{});
  _device.Objects.Upload();
}

void ScenePainter::DrawBatches(std::span<const DrawList::Batch> batches, std::span<const ObjectTable::Run> runs) {
  for (size_t i = 0; i < batches.size(); i++) DrawMeshes(batches[i].Key, runs[i]);
}

/// The outlines overwrite the scene and reset its depth to the far plane, so that the foreground objects pass the depth
/// test there.
void ScenePainter::DrawForeground() {
  _device.SetBackdrop(true);
  DrawBatches(_list.Outlines(), _outlineRuns);
  _device.SetBackdrop(false);
  DrawBatches(_list.Foreground(), _foregroundRuns);
}

// Meshes and sprites are drawn interleaved in the order of the list, because blending depends on
// it. All sprite vertices are uploaded once, and each entry then draws its own range.
void ScenePainter::DrawTransparents() {
  _sprites.Upload(_list.SpriteVertices());
  std::span<const DrawList::Transparent> transparents = _list.Transparents();
  for (size_t i = 0; i < transparents.size(); i++) {
    const DrawList::Transparent& transparent = transparents[i];
    if (transparent.Key.Mesh) {
      DrawMeshes(transparent.Key, _transparentRuns[i]);
    } else {
      _device.Use(*transparent.Key.Material, transparent.Key.Overrides, {});
      _sprites.Draw(transparent.FirstVertex, transparent.VertexCount);
      // Four vertices make a quad of two triangles, so half the vertex count is the number of
      // triangles.
      _device.CountDraw(transparent.VertexCount / 2);
    }
  }
}

// The variant has to match the kind of transforms in the run. Shadows need both an aimed map for
// this camera and a batch that receives them.
void ScenePainter::DrawMeshes(const DrawList::BatchKey& key, const ObjectTable::Run& objects) {
  ShaderVariant variant;
  variant.Bones = key.Kind == DrawList::TransformKind::Bones ? Quality::BonesPerVertex() : uint8_t(0);
  variant.Instanced = key.Kind == DrawList::TransformKind::Instances;
  variant.PixelLights = PixelLights();
  variant.Shadows = _hasShadows && key.ReceivesShadows;
  const ShaderProgram& program = _device.Use(*key.Material, key.Overrides, variant);
  _device.DrawObjects(program, *key.Mesh, key.FirstIndex, key.IndexCount, objects);
}

}  // namespace Engine
