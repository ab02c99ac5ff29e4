/*
 * Moves the content by its anchored position, either with a dragging finger or with the speed left
 * after the drag. Both ways ask WayBack how far a planned move would overshoot; a drag turns that
 * into a stretch, gliding into a swing back. LateUpdate measures the speed during a drag and uses
 * it up afterwards.
 */
#include "engine/ui/controls/ScrollView.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Engine {

DESCRIBE(ScrollView)

namespace {

constexpr float SwingBackRate = 14;
constexpr float Nothing = 0.001f;  // a mere rounding error; moving by it would redo the layout in every frame

// Pulled beyond its end, the content follows the finger less and less and never by more than the viewport's length.
float Stretched(float beyond, float window) {
  // A window without length would divide by zero below.
  if (window <= 0) return 0;
  // In a window of 200, a pull of 100 beyond the end shows as about 43.
  return (1 - 1 / (std::abs(beyond) * 0.55f / window + 1)) * window * (beyond < 0 ? -1.0f : 1.0f);
}

}  // namespace

Rect ScrollView::ContentArea() { return Content ? Content->BoxSeenBy(Window()) : Rect(); }

Vector2 ScrollView::WayBack(Vector2 move) {
  Rect window = Window().Area();
  Rect content = ContentArea();
  Vector2 way(0);
  for (int axis : {0, 1}) {
    if (!(axis == 0 ? Horizontal : Vertical)) continue;
    // Say the window spans 0 to 100, the content -50 to 150, and the move is 70. The content would
    // start at 20, so atStart is -20 and atEnd -120; the way back is -20.
    float atStart = window.Min()[axis] - content.Min()[axis] - move[axis];
    float atEnd = window.Max()[axis] - content.Max()[axis] - move[axis];
    // Content that fits has no range to scroll: it goes to the left edge or, vertically, to the
    // top.
    if (content.Size[axis] <= window.Size[axis])
      way[axis] = axis == 0 ? atStart : atEnd;
    else
      way[axis] = std::min(atStart, 0.0f) + std::max(atEnd, 0.0f);
  }
  return way;
}

void ScrollView::Move(Vector2 way) {
  if (Content) Content->SetAnchoredPosition(Content->AnchoredPosition() + way);
}

Vector2 ScrollView::NormalizedPosition() {
  Rect window = Window().Area();
  Rect content = ContentArea();
  Vector2 position(0, 1);
  for (int axis : {0, 1}) {
    float hidden = content.Size[axis] - window.Size[axis];
    // With the window at 0 to 100 and the content at -50 to 150, 100 units are hidden and the
    // position is 50 / 100 = 0.5.
    if (hidden > 0) position[axis] = (window.Min()[axis] - content.Min()[axis]) / hidden;
  }
  return position;
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
  Stop();
  Rect window = Window().Area();
  Rect content = ContentArea();
  // On an axis with hidden content the loop replaces this value.
  Vector2 way = WayBack(Vector2(0));  // for content that fits
  for (int axis : {0, 1}) {
    float hidden = content.Size[axis] - window.Size[axis];
    if (hidden > 0) way[axis] = window.Min()[axis] - content.Min()[axis] - position[axis] * hidden;
  }
  Move(way);
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
  if (!IsActive() || !Content) return;
  Stop();
  _finger = event.Finger;
  _grip = Window().ScreenToLocal(event.Position);
  _start = _last = Content->AnchoredPosition();
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (_finger != event.Finger || !Content) return;
  // Measured from the grip, not from the last event, so that the stretch is not applied to an
  // already stretched position.
  Vector2 way = Window().ScreenToLocal(event.Position) - _grip;
  if (!Horizontal) way.x = 0;
  if (!Vertical) way.y = 0;
  // Turns the distance from the start of the drag into one from where the content is now.
  way += _start - Content->AnchoredPosition();
  if (Edge == ScrollEdge::Elastic) {
    Vector2 back = WayBack(way);
    Vector2 window = Window().Size();
    // If the pull is 100 too far in a window of 200, back is -100 and its stretched value -43. The
    // way shrinks by 57, which leaves the content 43 beyond its end.
    way += back - Vector2(Stretched(back.x, window.x), Stretched(back.y, window.y));
  }
  Move(way);
}

void ScrollView::OnEndDrag(const PointerEvent& event) {
  if (_finger == event.Finger) _finger.reset();
}

void ScrollView::OnPointerEnter(const PointerEvent&) {
  if (!_finger) Stop();
}

void ScrollView::Disabled() {
  _finger.reset();
  Stop();
}

void ScrollView::LateUpdate() {
  if (!Content) return;
  float seconds = Clock::RealDelta();
  if (_finger) {
    Vector2 now = Content->AnchoredPosition();
    // Smoothed over frames, so that one uneven frame does not decide the speed of the glide. A
    // frame without duration is left out, as it would divide by zero.
    if (seconds > 0) _velocity = Damp(_velocity, (now - _last) / seconds, 10, seconds);
    _last = now;
    return;
  }
  // The power makes the loss independent of the frame rate: at 0.135, half a second keeps about
  // 0.37 of the speed.
  _velocity *= std::pow(Momentum, seconds);
  if (glm::length(_velocity) < 1) Stop();
  Vector2 way = _velocity * seconds;
  if (Edge == ScrollEdge::Elastic) {
    Vector2 back = WayBack(way);
    for (int axis : {0, 1}) {
      if (std::abs(back[axis]) < Nothing) continue;
      _velocity[axis] = 0;
      bool isNear = std::abs(back[axis]) < 0.1f;
      // Goes a share of the way, 0.28 in a frame of 0.02 s, and the whole rest once it is below
      // 0.1. The clamp keeps a long frame from overshooting.
      way[axis] += back[axis] * (isNear ? 1 : Clamp01(SwingBackRate * seconds));
    }
  }
  Move(way);
}

}  // namespace Engine
