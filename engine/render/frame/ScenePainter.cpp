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

/// How dark the sun's shadows are; the rest is light that the world throws back.
constexpr float ShadowStrength = 0.92f;
/// How much brighter things glow when light beyond white is kept.
constexpr float GlowStrength = 2;
/// Seconds after which everything that sways does so anew: a whole number of rounds for all shaders.
constexpr double Breath = 20 * 3.14159265358979;

uint8_t PixelLights() {
  return static_cast<uint8_t>(Quality::ShaderDetail < 200 ? 0 : std::clamp(Quality::PixelLightCount, 0, 2));
}

}  // namespace

void ScenePainter::Paint(Camera& camera, const std::shared_ptr<RenderTexture>& target, const RenderPasses& afterOpaque,
                         const RenderPasses& afterTransparent) {
  float aspect = static_cast<float>(target->Width()) / static_cast<float>(target->Height());
  Matrix4 viewProjection = camera.ProjectionMatrix(aspect) * camera.ViewMatrix();
  _list.Begin(glm::inverse(camera.ViewMatrix()), Frustum(viewProjection));
  _lights.Choose(camera.Layers, camera.GetTransform().Position() + camera.GetTransform().Forward() * 10.0f);
  FindCandidates(camera);
  _hasShadows = _lights.Sun() && PixelLights() > 0 && Quality::Shadows != ShadowQuality::Off;
  if (_hasShadows) AimShadows(viewProjection);
  Collect();
  if (camera.Layers & 1) CollectSingles();
  _list.Finish();
  PlaceObjects();

  FrameBlock frame = MakeFrame(camera, *target, viewProjection);
  if (_hasShadows) _shadows.Draw(_list.Casters(), _casterPlaces, frame);
  _device.SetFrame(frame);
  _device.DrawInto(*target);
  float cover = camera.Target ? camera.ClearColor.A : 1;  // nothing shines through the screen
  _device.Clear(Vector4(ToLinear(camera.ClearColor) * cover, cover));
  DrawGroups(_list.Solids(), _solidPlaces);
  if (target->DepthKind() == RenderTexture::Depth::Readable)
    _device.Textures.BindDepth(ShaderProgram::SceneDepth, *target);
  for (RenderPass* pass : afterOpaque) pass->Draw(camera, target, target);
  if (!afterOpaque.empty()) {
    _device.SetFrame(frame);
    _device.DrawInto(*target);
  }
  DrawForeground();
  DrawTransparents();
  for (RenderPass* pass : afterTransparent) pass->Draw(camera, target, target);
}

void ScenePainter::FindCandidates(const Camera& camera) {
  _candidates.clear();
  for (const Renderer* renderer : ActiveComponents<Renderer>::All()) {
    if (!(camera.Layers & Layers::Bit(renderer->GetObject().Layer()))) continue;
    Bounds box = renderer->WorldBounds();
    _candidates.push_back({renderer, box, _list.Seen().MaySee(box)});
  }
}

void ScenePainter::AimShadows(const Matrix4& viewProjection) {
  float lowest = 1e9f, highest = -1e9f;
  for (const Candidate& candidate : _candidates) {
    if (!candidate.IsSeen || !candidate.Thing->ReceiveShadows) continue;
    lowest = std::min(lowest, candidate.Box.Min().y);
    highest = std::max(highest, candidate.Box.Max().y);
  }
  _hasShadows = lowest < highest + 0.001f;
  if (_hasShadows) _shadows.Aim(_lights.Sun()->GetTransform().Forward(), viewProjection, lowest, highest);
}

void ScenePainter::Collect() {
  for (const auto& [renderer, box, isSeen] : _candidates) {
    DrawList::Subject subject;
    subject.IsSeen = isSeen;
    subject.CastsShadows = _hasShadows && renderer->CastShadows && _shadows.MayShade(box);
    if (!subject.IsSeen && !subject.CastsShadows) continue;
    subject.Looks = renderer->SharedMaterials();
    subject.Own = renderer->Values.IsEmpty() ? nullptr : &renderer->Values;
    subject.ReceivesShadows = renderer->ReceiveShadows;
    subject.Edge = FindEdge(*renderer);
    subject.Middle = box.Center;
    if (subject.IsSeen) subject.Light = _lights.LightOn(box, renderer->OwnProbe());
    _list.SetSubject(subject);
    renderer->Collect(_list);
  }
}

const Material* ScenePainter::FindEdge(const Renderer& renderer) {
  for (const InForeground* foreground : ActiveComponents<InForeground>::All())
    if (foreground->Holds(renderer)) return foreground->Edge.get();
  return nullptr;
}

void ScenePainter::CollectSingles() {
  const SceneLight* scene = SceneLight::Current();
  LightProbe around = scene ? scene->Everywhere() : LightProbe();
  for (const SingleMesh& single : SingleMeshes) {
    Bounds box = single.Triangles->LocalBounds().Transformed(single.ToWorld);
    DrawList::Subject subject;
    subject.Looks = {&single.Look, 1};
    subject.Middle = box.Center;
    subject.Light = _lights.LightOn(box, &around);
    _list.SetSubject(subject);
    _list.AddMesh(*single.Triangles, single.ToWorld);
  }
}

FrameBlock ScenePainter::MakeFrame(const Camera& camera, const RenderTexture& target,
                                   const Matrix4& viewProjection) const {
  FrameBlock frame;
  frame.ViewProjection = viewProjection;
  frame.ShadowMatrix = _shadows.ToMap();
  bool isBright = target.Colors() == RenderTexture::Format::BrightLight;
  frame.CameraPosition = Vector4(camera.GetTransform().Position(), isBright ? GlowStrength : 1);
  frame.Screen = {target.Width(), target.Height(), 1.0f / target.Width(), 1.0f / target.Height()};
  if (const Light* sun = _lights.Sun()) {
    frame.SunDirection = Vector4(-sun->GetTransform().Forward(), 0);
    frame.SunColor = Vector4(ToLinear(sun->Tint) * sun->Intensity, ShadowStrength);
  }
  for (size_t i = 0; i < _lights.PointLights().size(); i++) {
    const SceneLights::PointLight& light = _lights.PointLights()[i];
    frame.LightPositions[i] = Vector4(light.Position, 1 / (light.Range * light.Range));
    frame.LightColors[i] = Vector4(light.Color, 0);
  }
  frame.SunDirection.w = static_cast<float>(std::fmod(Clock::Time(), Breath));
  return frame;
}

void ScenePainter::PlaceObjects() {
  _device.Objects.Begin();
  auto place = [&](std::span<const DrawList::Group> groups, std::vector<ObjectTable::Run>& places) {
    places.clear();
    for (const DrawList::Group& group : groups) places.push_back(_device.Objects.Add(_list, group.Objects));
  };
  place(_list.Solids(), _solidPlaces);
  place(_list.Casters(), _casterPlaces);
  place(_list.Foreground(), _foregroundPlaces);
  place(_list.Edges(), _edgePlaces);
  _transparentPlaces.clear();
  for (const DrawList::Transparent& transparent : _list.Transparents())
    _transparentPlaces.push_back(transparent.Like.Triangles ? _device.Objects.Add(_list, {&transparent.Object, 1})
                                                            : ObjectTable::Run{});
  _device.Objects.Send();
}

void ScenePainter::DrawGroups(std::span<const DrawList::Group> groups, std::span<const ObjectTable::Run> places) {
  for (size_t i = 0; i < groups.size(); i++) DrawMeshes(groups[i].Like, places[i]);
}

/// The edges open the scene there, however near it is, and what they surround is drawn into the opening.
void ScenePainter::DrawForeground() {
  _device.SetBackdrop(true);
  DrawGroups(_list.Edges(), _edgePlaces);
  _device.SetBackdrop(false);
  DrawGroups(_list.Foreground(), _foregroundPlaces);
}

void ScenePainter::DrawTransparents() {
  _sprites.Send(_list.Corners());
  std::span<const DrawList::Transparent> transparents = _list.Transparents();
  for (size_t i = 0; i < transparents.size(); i++) {
    const DrawList::Transparent& transparent = transparents[i];
    if (transparent.Like.Triangles) {
      DrawMeshes(transparent.Like, _transparentPlaces[i]);
    } else {
      _device.Use(*transparent.Like.Look, transparent.Like.Own, {});
      _sprites.Draw(transparent.FirstCorner, transparent.CornerCount);
      _device.Count(transparent.CornerCount / 2);
    }
  }
}

void ScenePainter::DrawMeshes(const DrawList::Shape& like, const ObjectTable::Run& objects) {
  ShaderVariant variant;
  variant.Bones = like.By == DrawList::Placing::Bones ? Quality::BonesPerVertex() : uint8_t(0);
  variant.Copies = like.By == DrawList::Placing::Copies;
  variant.PixelLights = PixelLights();
  variant.Shadows = _hasShadows && like.ReceivesShadows;
  const ShaderProgram& program = _device.Use(*like.Look, like.Own, variant);
  _device.DrawObjects(program, *like.Triangles, like.FirstIndex, like.IndexCount, objects);
}

}  // namespace Engine
