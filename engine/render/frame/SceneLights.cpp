/*
 * Selects the lights for a view and then condenses them into a small block of shader data per
 * object. Choose must run first: it filters the active lights, picks a sun, folds the other
 * directional lights into the ambient fill and limits the point lights. LightOn then ranks those
 * point lights for one box. The indices it returns refer to the current point list and go stale at
 * the next Choose.
 */
#include "engine/render/frame/SceneLights.h"

#include "engine/render/ActiveComponents.h"
#include "engine/render/device/FrameBlock.h"
#include "engine/render/Light.h"
#include "engine/render/LinearColor.h"
#include "engine/render/SceneLight.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {

Vector3 Brightness(const Light& light) { return ToLinear(light.Tint) * light.Intensity; }

float Strength(const SceneLights::PointLight& light, const Bounds& box) {
  // The vector from the light to the nearest point of the box; it is zero if the light is inside.
  Vector3 nearest = glm::clamp(light.Position, box.Min(), box.Max()) - light.Position;
  float distanceRatio = glm::dot(nearest, nearest) / (light.Range * light.Range);
  if (distanceRatio >= 1) return 0;
  // A white light of color (1, 1, 1) and range 10 at distance 2 has the ratio 0.04, which gives 3
  // / (1 + 1) = 1.5.
  return (light.Color.x + light.Color.y + light.Color.z) / (1 + 25 * distanceRatio);
}

}  // namespace

void SceneLights::Choose(uint32_t layers, Vector3 near) {
  _active.clear();
  for (const Light* light : ActiveComponents<Light>::All())
    if (!light->IsBaked && (layers & Layers::Bit(light->GetObject().Layer()))) _active.push_back(light);

  _sun = nullptr;
  _fill.Clear();
  // The most intense directional light becomes the sun; on a tie the first one stays.
  for (const Light* light : _active)
    if (light->Type == LightType::Directional && (!_sun || light->Intensity > _sun->Intensity)) _sun = light;
  for (const Light* light : _active)
    if (light->Type == LightType::Directional && light != _sun)
      _fill.AddDirectional(-light->GetTransform().Forward(), light->Tint, light->Intensity);
  ChoosePointLights(near);
}

void SceneLights::ChoosePointLights(Vector3 near) {
  _points.clear();
  for (const Light* light : _active)
    if (light->Type == LightType::Point && light->Range > 0 && light->Intensity > 0)
      _points.push_back({light->GetTransform().Position(), light->Range, Brightness(*light)});
  if (_points.size() <= FrameBlock::MaxPointLights) return;

  // Measures to the edge of the light's range: a light 30 away with range 25 scores 5 and beats
  // one 10 away with range 2, which scores 8.
  auto distance = [&](const PointLight& light) { return glm::distance(light.Position, near) - light.Range; };
  std::sort(_points.begin(), _points.end(),
            [&](const PointLight& a, const PointLight& b) { return distance(a) < distance(b); });
  _points.resize(FrameBlock::MaxPointLights);
}

ObjectLight SceneLights::LightOn(const Bounds& box, const LightProbe* customProbe) const {
  ObjectLight result;
  std::array<float, 4> strengths{};
  // Index -1 marks an empty slot. Lights out of range have strength 0, which never exceeds a
  // slot's initial 0, so they are not entered.
  result[0] = Vector4(-1);
  for (size_t i = 0; i < _points.size(); i++) {
    float strength = Strength(_points[i], box), index = static_cast<float>(i);
    for (int slot = 0; slot < 4; slot++) {  // insertion sort, strongest first
      // After a swap, the displaced light moves on to the next slots: 2 inserted into 3, 1, 0, 0
      // replaces the 1, which then takes the third slot.
      if (strength <= strengths[slot]) continue;
      std::swap(strength, strengths[slot]);
      std::swap(index, result[0][slot]);
    }
  }

  LightProbe ambient = _fill;
  // A custom probe replaces the fill lights as well as the scene's ambient light.
  if (customProbe)
    ambient = *customProbe;
  else if (const SceneLight* scene = SceneLight::Current())
    ambient.Add(scene->At(box.Center), 1);
  // Each channel has nine coefficients: eight fill two vectors and the ninth goes into the last
  // vector. Channel 1 uses result[3], result[4] and result[7].y.
  for (int channel = 0; channel < 3; channel++) {
    const float* values = &ambient.Values[channel * 9];
    result[1 + channel * 2] = {values[0], values[1], values[2], values[3]};
    result[2 + channel * 2] = {values[4], values[5], values[6], values[7]};
    result[7][channel] = values[8];
  }
  return result;
}

}  // namespace Engine
