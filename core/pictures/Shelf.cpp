/*
 * Arranges objects in a grid centred on the origin in the plane z = 0. The constructor fixes the
 * grid and a camera that frames it; BeginRow then advances to a row and Put fills its slots, so
 * BeginRow must come before the first Put. Both take slot centres from PlaceOf, which keeps names
 * and objects aligned.
 */
#include "core/pictures/Shelf.h"

#include "core/pictures/Studio.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Core {

namespace {

constexpr float RowHeight = 1.45f;  // a slot is one metre wide and high, the rest is for the name
constexpr float Gap = 0.4f;         // between rows that are side by side

int CountColumns(int rows, int places) {
  Vector2 screen = Canvas::ScreenSize();
  // Equates the shelf's width / height with the screen's and solves for the columns: 12 rows of 4
  // places at 1280 x 720 give sqrt(7.03) = 2.65, so 3.
  float ideal =
      std::sqrt(static_cast<float>(rows) * RowHeight * screen.x / screen.y / (static_cast<float>(places) + Gap));
  // The inner max keeps the clamp's range valid for zero rows.
  return std::clamp(static_cast<int>(std::lround(ideal)), 1, std::max(rows, 1));
}

/// The camera is so far away that an object looks the same in every slot.
void MakeCamera(Vector2 size) {
  constexpr float distance = 100;
  SceneObject& object = SceneObject::Make("Camera");
  object.GetTransform().SetPosition({0, 0, -distance});
  auto& camera = object.Add<Camera>();
  Vector2 screen = Canvas::ScreenSize();
  // The larger need wins: a shelf of 13.2 x 5.8 takes 13.2 * 720 / 1280 = 7.4 of height to fit its
  // width.
  float height = std::max(size.y, size.x * screen.y / screen.x);
  camera.FieldOfView = glm::degrees(2 * std::atan(height / 2 / distance));
  camera.Near = distance - 5;
  camera.Far = distance + 5;
  camera.ClearColor = ParseColor("#5b6b45");
}

}  // namespace

Shelf::Shelf(int rows, int places)
    : _rows(rows),
      _places(places),
      _columns(CountColumns(rows, places)),
      _size(static_cast<float>(_columns) * (static_cast<float>(places) + Gap),
            std::ceil(static_cast<float>(rows) / static_cast<float>(_columns)) * RowHeight),
      _canvas(SceneObject::Make("Names")) {
  _canvas.Add<Canvas>();
  LightStudio(50, 35);
  MakeCamera(_size);
}

Vector2 Shelf::PlaceOf(int row, int place) const {
  auto left = static_cast<float>(row % _columns) * (static_cast<float>(_places) + Gap) + Gap / 2;
  auto top = static_cast<float>(row / _columns) * RowHeight;
  return {left + static_cast<float>(place) + 0.5f - _size.x / 2, _size.y / 2 - top - 0.6f};
}

void Shelf::BeginRow(const std::string& name) {
  _row++;
  _place = 0;
  Vector2 canvas = Canvas::ScreenSize() / Canvas::ScaleFactor();
  // Canvas units per world unit, fitted by the same rule as the camera, so that labels land under
  // their slots.
  float unit = std::min(canvas.x / _size.x, canvas.y / _size.y);
  SceneObject& object = SceneObject::Make(name, &_canvas.GetTransform());
  auto& label = object.Add<TextLabel>();
  label.Text = name;
  label.Size = unit * 0.17f;
  label.Wrap = false;
  auto& rect = RectTransform::Of(object);
  rect.SetAnchors(Vector2(0.5f), Vector2(0.5f));
  rect.SetSizeDelta({unit * static_cast<float>(_places), unit * 0.3f});
  Vector2 middle = (PlaceOf(_row, 0) + PlaceOf(_row, _places - 1)) * 0.5f;
  rect.SetAnchoredPosition((middle - Vector2(0, 0.62f)) * unit);
}

void Shelf::Put(SceneObject& thing, float turn) {
  constexpr float fromAbove = -15;
  Transform& transform = thing.GetTransform();
  if (_place == 0) {
    Bounds box = MeasureThing(thing);
    // Extents are half sizes, so the longest side becomes 0.9 of a slot; the 0.001 prevents a
    // division by zero.
    _scale = 0.45f / std::max({box.Extents.x, box.Extents.y, box.Extents.z, 0.001f});
    // Turned back into the object's own axes, so that Put can apply it under another rotation.
    _middle = glm::inverse(transform.Rotation()) * (box.Center - transform.Position());
  }
  Quaternion rotation = FromEuler({fromAbove, 0, 0}) * FromEuler({0, 180 + turn, 0});
  transform.SetLocalScale(transform.LocalScale() * _scale);
  // Puts the centre of the box, not the object's origin, on the slot.
  transform.SetPose(Vector3(PlaceOf(_row, _place++), 0) - rotation * _middle * _scale, rotation);
}

}  // namespace Core
