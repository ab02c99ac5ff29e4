/*
 * Sums lights into nine coefficients per colour channel and evaluates them for a surface normal.
 * Contributions simply add up, so lights and weighted probes can be combined in one probe.
 */
#include "engine/render/LightProbe.h"

#include "engine/render/LinearColor.h"

namespace Engine {

namespace {

std::array<float, 9> Basis(Vector3 d) {
  return {1, d.y, d.z, d.x, d.x * d.y, d.y * d.z, 3 * d.z * d.z - 1, d.x * d.z, d.x * d.x - d.y * d.y};
}

}  // namespace

void LightProbe::AddAmbient(const Color& color) {
  Vector3 light = ToLinear(color);
  // Raises only the constant term of each channel, at 0, 9 and 18, so the normal makes no
  // difference.
  for (int channel = 0; channel < 3; channel++) Values[channel * 9] += light[channel];
}

void LightProbe::AddDirectional(Vector3 direction, const Color& color, float intensity) {
  // Projects the light onto the basis and convolves it with the cosine lobe of a diffuse surface.
  constexpr std::array<float, 9> weights = {1 / 4.0f,   1 / 2.0f,  1 / 2.0f,   1 / 2.0f,  15 / 16.0f,
                                            15 / 16.0f, 5 / 64.0f, 15 / 16.0f, 15 / 64.0f};
  std::array<float, 9> basis = Basis(direction);
  // For a zero vector Basis would still give −1 for 3z²−1; only the constant term may remain.
  if (IsZero(direction)) basis = {1};
  Vector3 light = ToLinear(color) * intensity;
  for (int channel = 0; channel < 3; channel++)
    for (int i = 0; i < 9; i++) Values[channel * 9 + i] += light[channel] * weights[i] * basis[i];
}

void LightProbe::Add(const LightProbe& other, float weight) {
  for (size_t i = 0; i < Values.size(); i++) Values[i] += other.Values[i] * weight;
}

Vector3 LightProbe::Evaluate(Vector3 normal) const {
  std::array<float, 9> basis = Basis(normal);
  Vector3 light(0);
  for (int channel = 0; channel < 3; channel++)
    for (int i = 0; i < 9; i++) light[channel] += Values[channel * 9 + i] * basis[i];
  // Nine terms only approximate the light: a white light of intensity 1 gives 1.0625 to a surface
  // that faces it, but about −0.04 to one turned 122 degrees away, which is raised to 0.
  return glm::max(light, Vector3(0));
}

bool LightProbe::IsBlack() const {
  return std::all_of(Values.begin(), Values.end(), [](float value) { return value == 0; });
}

}  // namespace Engine
