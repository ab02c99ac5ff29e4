/*
 * Supplies the view and projection matrices for rendering and converts points between the world
 * and the viewport. An enabled camera is in the list that Graphics::DrawFrame renders.
 */
#include "engine/render/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/base/Describe.h"
#include "engine/platform/Screen.h"
#include "engine/render/ActiveComponents.h"
#include "engine/render/Graphics.h"

namespace Engine {

DESCRIBE(Camera)

Matrix4 Camera::ViewMatrix() const {
  return glm::inverse(Compose(GetTransform().Position(), GetTransform().Rotation(), Vector3(1)));
}

Matrix4 Camera::ProjectionMatrix(float aspect) const {
  return glm::perspectiveLH_NO(glm::radians(FieldOfView), aspect, Near, Far);
}

float Camera::Aspect() const {
  Vector2 size = Target ? Vector2(Target->Width(), Target->Height()) : Vector2(Screen::Size());
  return size.x / size.y;
}

ViewportPoint Camera::WorldToViewport(Vector3 point) const {
  Vector4 clip = ProjectionMatrix(Aspect()) * ViewMatrix() * Vector4(point, 1);
  // A point level with the camera has a w of 0, which can't be divided by; it comes back with
  // distance 0 and so doesn't count as in front.
  if (IsNothing(clip.w)) return {};
  return {Vector2(clip) / clip.w * 0.5f + 0.5f, clip.w};
}

std::pair<Vector3, Vector3> Camera::ViewportToRay(Vector2 point) const {
  Vector2 half(Aspect(), 1);
  half *= std::tan(glm::radians(FieldOfView * 0.5f));
  Vector3 direction = GetTransform().Rotation() * Vector3((point * 2.0f - 1.0f) * half, 1);
  // The direction still has a forward length of 1 here, so multiplied by Near it ends on the near
  // plane. Normalised first, it would fall short towards the edges.
  return {GetTransform().Position() + direction * Near, glm::normalize(direction)};
}

void Camera::Render() { Graphics::Render(*this); }

void Camera::Enabled() { ActiveComponents<Camera>::Add(*this); }
void Camera::Disabled() { ActiveComponents<Camera>::Remove(*this); }

}  // namespace Engine
