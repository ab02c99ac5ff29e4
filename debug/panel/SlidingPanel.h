#pragma once
#include "engine/base/Event.h"
#include "engine/ui/RectTransform.h"

namespace Features::Debug {

/// A panel hidden beyond the right edge of the screen. A quick swipe that begins at the upper right corner pulls it
/// out, and one that begins in the upper part of the panel pushes it back.
class SlidingPanel : public Component {
public:
  bool IsOpened() const { return _opened; }
  /// Raised when it opens (true) or closes (false).
  Event<bool> Slid;

  RECORD(_dragDamping, _maxAnchorOffsetX, _swipeMaxDuration, _swipeAreaRelativeSize, _swipeMinRelativeOffset,
         _closeSwipeAreaRelativeSize, _shield)

protected:
  void Created() override;
  void Update() override;

private:
  void FollowFinger();
  void Slide();

  float _dragDamping = 17;
  float _maxAnchorOffsetX = 64;  // how far it can be pulled beyond its place
  float _swipeMaxDuration = 0.5f;
  // Fractions of the screen's width: how far from the edge a swipe may begin, and how long it has to be.
  float _swipeAreaRelativeSize = 0.05f;
  float _closeSwipeAreaRelativeSize = 0.3f;
  float _swipeMinRelativeOffset = 0.1f;
  /// Covers the screen during a swipe, so that the swipe presses nothing, wherever it ends.
  Handle<SceneObject> _shield;

  Vector2 _openedPosition{0};
  Vector2 _closedPosition{0};
  Vector2 _swipePressPosition{0};
  float _swipeStartTime = 0;
  bool _startedSwipe = false;
  bool _dragging = false;
  bool _opened = false;
};

}  // namespace Features::Debug
