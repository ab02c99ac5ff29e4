/*
 * Fits an orthographic projection along the sunlight to what the camera can see, and renders the
 * casters' depth with it. Aim stores the projection in _view, which the caster test, ToMap and
 * Draw all use, so it has to run first for each camera. The GPU objects are created at the first
 * Draw.
 */
#include "engine/render/frame/ShadowMap.h"

#include <GLES3/gl3.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/render/Quality.h"

namespace Engine {

namespace {

/// The corners of the part of a view frustum between two heights, at most `maxDistance` away.
std::array<Vector3, 8> VisibleCorners(const Matrix4& viewProjection, float lowest, float highest, float maxDistance) {
  std::array<Vector3, 8> corners;
  Matrix4 toWorld = glm::inverse(viewProjection);
  // Unprojects a point from clip space; the division by w undoes the perspective.
  auto point = [&](float x, float y, float z) {
    Vector4 p = toWorld * Vector4(x, y, z, 1);
    return Vector3(p) / p.w;
  };
  // The two bits of i choose the sign of x and y, so i = 2 is the corner at x = -1, y = 1. Each of
  // the four edge rays yields two corners, one per height.
  for (int i = 0; i < 4; i++) {
    float x = i & 1 ? 1.0f : -1.0f, y = i & 2 ? 1.0f : -1.0f;
    Vector3 start = point(x, y, -1), direction = glm::normalize(point(x, y, 1) - start);
    for (int end = 0; end < 2; end++) {
      float height = end ? lowest : highest;
      // A nearly level ray would divide by almost zero, so it runs to the full distance. Otherwise
      // a start at height 10 with direction.y = -0.5 reaches height 4 after (4 - 10) / -0.5 = 12
      // units.
      float length = std::abs(direction.y) < 1e-4f ? maxDistance : (height - start.y) / direction.y;
      // The ray points away from that height: a descending ray ends at once, an ascending one at the shadow distance.
      if (length < 0) length = direction.y < 0 ? 0 : maxDistance;
      corners[i * 2 + end] = start + direction * std::min(length, maxDistance);
    }
  }
  return corners;
}

}  // namespace

void ShadowMap::Aim(Vector3 sunForward, const Matrix4& viewProjection, float lowest, float highest) {
  _frustum = Frustum(viewProjection);
  _sunForward = sunForward;
  _lowest = lowest;
  // The transpose of a rotation is its inverse, so this turns world space into light space, with z
  // along the sunlight.
  Matrix4 lightRotation = glm::transpose(glm::mat4_cast(LookRotation(sunForward)));
  Vector3 lower(1e9f), upper(-1e9f);
  for (Vector3 corner : VisibleCorners(viewProjection, lowest, highest, MaxDistance)) {
    Vector3 inLightSpace(lightRotation * Vector4(corner, 1));
    lower = glm::min(lower, inLightSpace);
    upper = glm::max(upper, inLightSpace);
  }

  // Quantize the size and snap the position to texels, or shadow edges would shimmer as the camera moves.
  float size = std::ceil(std::max(upper.x - lower.x, upper.y - lower.y) / 4 + 0.5f) * 4;
  // An extent of 21 gives ceil(5.25 + 0.5) * 4 = 24 units. The added half leaves at least 2 units
  // to spare, which the snapping below needs, as it moves the corner by up to one texel.
  float texel = size / Size;
  Vector2 corner = glm::floor((Vector2(lower + upper) - size) * 0.5f / texel) * texel;
  // The near side is moved towards the sun, so that casters outside the visible part are still
  // rendered.
  _view = glm::orthoLH_NO(corner.x, corner.x + size, corner.y, corner.y + size, lower.z - CasterDistance, upper.z + 1) *
          lightRotation;
}

bool ShadowMap::MayCastIntoView(const Bounds& box) const {
  // Sweep the box along the sunlight down to the lowest visible receiver; the length is capped for a low sun.
  Vector3 sweep = _sunForward * std::min((box.Max().y - _lowest) / std::max(-_sunForward.y, 0.01f), CasterDistance);
  // The sweep above is 12 long for a top 6 above the lowest receiver and a sunForward.y of -0.5.
  Bounds onMap = box.Transformed(_view);
  // The map covers -1 to 1 on each axis, so a box centred at 1.2 with extent 0.3 still overlaps
  // it, as 0.9 < 1.
  return _frustum.MayIntersect(box, sweep) &&
         glm::all(glm::lessThan(glm::abs(onMap.Center) - onMap.Extents, Vector3(1)));
}

// Halves the range from -1 to 1 and then shifts it by 0.5, so -1 becomes 0 and 1 stays 1.
Matrix4 ShadowMap::ToMap() const {
  return glm::scale(glm::translate(Matrix4(1), Vector3(0.5f)), Vector3(0.5f)) * _view;
}

void ShadowMap::MakeMap() {
  _map = DeviceObject(_device.Lifetime, DeviceObject::Kind::Texture);
  glActiveTexture(GL_TEXTURE0 + ShaderProgram::ShadowMap);
  glBindTexture(GL_TEXTURE_2D, _map.Id());
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, Size, Size);
  // With the compare mode, a lookup returns the result of a depth comparison instead of the depth,
  // and linear filtering softens the shadow's edge.
  for (auto [what, value] : {std::pair{GL_TEXTURE_MIN_FILTER, GL_LINEAR},
                             {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
                             {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                             {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE},
                             {GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE}})
    glTexParameteri(GL_TEXTURE_2D, what, value);

  _framebuffer = DeviceObject(_device.Lifetime, DeviceObject::Kind::Framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer.Id());
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _map.Id(), 0);
  // There is no colour attachment, so colour output and reads are switched off.
  const GLenum none = GL_NONE;
  glDrawBuffers(1, &none);
  glReadBuffer(GL_NONE);
}

// The frame is a copy, so the caller's keeps its own projection. The device is left with this
// pass's frame block, framebuffer and viewport, which the caller has to replace.
void ShadowMap::Draw(std::span<const DrawList::Batch> casters, std::span<const ObjectTable::Run> runs,
                     FrameBlock frame) {
  static const Material material("Hidden/Shadow");

  if (!_map) MakeMap();
  frame.ViewProjection = _view;
  _device.SetFrame(frame);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer.Id());
  glViewport(0, 0, Size, Size);
  _device.Clear(Vector4(0));
  glEnable(GL_POLYGON_OFFSET_FILL);
  // Pushes the stored depth away from the light, more so on steep slopes, or lit surfaces would
  // shadow themselves.
  glPolygonOffset(1.5f, 4);
  for (size_t i = 0; i < casters.size(); i++) {
    const DrawList::BatchKey& key = casters[i].Key;
    ShaderVariant variant{.Bones = key.Kind == DrawList::TransformKind::Bones ? Quality::BonesPerVertex() : uint8_t(0),
                          .Instanced = key.Kind == DrawList::TransformKind::Instances};
    const ShaderProgram& program = _device.Use(material, nullptr, variant);
    _device.DrawObjects(program, *key.Mesh, key.FirstIndex, key.IndexCount, runs[i]);
  }
  // Left enabled, the offset would also shift the depth of the scene's own draws.
  glDisable(GL_POLYGON_OFFSET_FILL);
}

}  // namespace Engine
