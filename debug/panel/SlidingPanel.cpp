/*
 * Moves the panel with a swipe and lets it glide to its open or closed place afterwards. Each
 * frame FollowFinger updates the swipe flags before Slide reads them, so a release takes effect at
 * once.
 */
#include "debug/panel/SlidingPanel.h"

#include "engine/input/Pointer.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/ui/Canvas.h"

namespace Features::Debug {

DESCRIBE(SlidingPanel)

void SlidingPanel::Created() { _closedPosition = RectTransform::Of(GetObject()).AnchoredPosition(); }

void SlidingPanel::Update() {
  FollowFinger();
  Slide();
}

void SlidingPanel::FollowFinger() {
  Vector2 screen = Canvas::ScreenSize();
  Vector2 finger = Pointer::Position();
  if (Pointer::WentDown()) {
    float area = _opened ? _closeSwipeAreaRelativeSize : _swipeAreaRelativeSize;
    // On a screen 1000 wide, a swipe must begin beyond x = 950 when the panel is closed and beyond
    // 700 when it is open.
    _startedSwipe = finger.x > (1 - area) * screen.x && finger.y > screen.y * 4 / 5;
    _swipePressPosition = finger;
    _swipeStartTime = Clock::RealTime();
  }
  if (!_startedSwipe) return;
  if (Pointer::IsDown()) {
    bool isQuick = Clock::RealTime() - _swipeStartTime < _swipeMaxDuration;
    bool isLong = std::abs(finger.x - _swipePressPosition.x) / screen.x > _swipeMinRelativeOffset;
    // Once set, this lasts until the release, so a drag may go on for longer than the quick start
    // allows.
    if (isQuick && isLong) _dragging = true;
  } else {
    _startedSwipe = _dragging = false;
    // The panel counts as open only if it has reached x = 0 by the release.
    bool opened = RectTransform::Of(GetObject()).AnchoredPosition().x <= std::numeric_limits<float>::epsilon();
    if (std::exchange(_opened, opened) != opened) Slid.RaiseGuarded("slide", opened);
  }
  _shield->SetActive(_dragging);
}

void SlidingPanel::Slide() {
  Vector2 target = _opened ? _openedPosition : _closedPosition;
  if (_dragging) {
    float way = (Pointer::Position().x - _swipePressPosition.x) / Canvas::ScaleFactor();
    target = _closedPosition + Vector2(way, 0);
  }
  RectTransform& panel = RectTransform::Of(GetObject());
  Vector2 position = Damp(panel.AnchoredPosition(), target, _dragDamping, Clock::RealDelta());
  panel.SetAnchoredPosition({std::max(position.x, -_maxAnchorOffsetX), position.y});
}

}  // namespace Features::Debug
