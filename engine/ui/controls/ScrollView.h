#pragma once
#include "engine/base/Event.h"
#include "engine/ui/pointer/PointerEvent.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

enum class ScrollEdge {
  Elastic,  // the content can be pulled beyond its ends and swings back
  Hard,     // it stops at its ends
  None      // it stays wherever a finger or a script puts it
};

/// A window on content that is larger than itself and that fingers move.
///
/// It also takes drags that another element passes on to it, by calling the handlers below with that element's events;
/// such a drag may end at any moment.
class ScrollView : public Component, public DragHandler {
public:
  /// The window: the element itself when none is named.
  Handle<RectTransform> Viewport;
  Handle<RectTransform> Content;
  bool Horizontal = false;
  bool Vertical = true;
  ScrollEdge Edge = ScrollEdge::Elastic;
  /// The share of its speed that the content keeps in a second after a finger has let go. 0: it stops at once.
  float Momentum = 0.135f;

  /// Where the window stands on the content, as shares of the way: 1 at the right and at the top.
  Vector2 NormalizedPosition();
  void SetNormalizedPosition(Vector2 position);
  Event<Vector2> Scrolled;

  /// Ends momentum and swinging.
  void Stop() { _velocity = Vector2(0); }

  RectTransform& GetWindow();

  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  RECORD(Viewport, Content, Horizontal, Vertical, Edge, Momentum)

protected:
  void LateUpdate() override;
  void Disabled() override { _isDragged = false; }

private:
  /// The content's rectangle as the window sees it.
  Rect ContentArea();
  /// The way that would bring the content back to the window.
  Vector2 Overshoot(Vector2 move);
  void MoveContent(Vector2 move);

  Vector2 _velocity{0};
  Vector2 _dragStart{0};
  Vector2 _contentStart{0};
  Vector2 _lastPosition{0};
  bool _isDragged = false;
};

}  // namespace Engine
