#pragma once
#include "engine/ui/pointer/PointerEvent.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

enum class ScrollEdge {
  Elastic,  // the content can be pulled beyond its ends and swings back
  None      // it stays wherever a finger or a script puts it
};

/// A viewport on content that is larger than itself and that fingers scroll.
///
/// It also takes drags that another element passes on to it, by calls of the drag handlers below with that element's
/// events. Such a drag may end at any moment.
class ScrollView : public Component, public DragHandler, public HoverHandler {
public:
  /// The viewport: the element itself when none is named.
  Optional<Handle<RectTransform>> Viewport;
  Optional<Handle<RectTransform>> Content;
  bool Horizontal = false;
  bool Vertical = true;
  ScrollEdge Edge = ScrollEdge::Elastic;
  /// The fraction of its speed that the content keeps in a second after the finger has let go; 0: it stops at once.
  float Momentum = 0.135f;

  /// The scroll position as fractions of the range: 1 at the right and at the top. Content that fits the viewport lies
  /// at its upper left corner.
  Vector2 NormalizedPosition();
  void SetNormalizedPosition(Vector2 position);

  /// Ends momentum.
  void Stop() { _velocity = Vector2(0); }

  RectTransform& Window() { return Viewport ? *Viewport : RectTransform::Of(GetObject()); }

  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  /// A finger that comes down on gliding content holds it.
  void OnPointerEnter(const PointerEvent& event) override;

  RECORD(Viewport, Content, Horizontal, Vertical, Edge, Momentum)

protected:
  void LateUpdate() override;
  void Disabled() override;

private:
  /// The content's rectangle in the viewport's space.
  Rect ContentArea();
  /// The offset that brings the content back into the viewport after a move.
  Vector2 WayBack(Vector2 move);
  void Move(Vector2 way);

  Vector2 _velocity{0};        // units of the canvas a second
  std::optional<int> _finger;  // that drags the content: the last one to begin
  Vector2 _grip{0};            // where it began, in the viewport's space
  Vector2 _start{0};           // where the content was then
  Vector2 _last{0};            // and where it was a frame ago
};

}  // namespace Engine
