#pragma once
#include "engine/ui/controls/Button.h"

namespace Features::Items::Info {

/// Where item cards appear: in the centre of the screen, in the centre of a wide window, or at that window's left.
enum class InfoLayout { ScreenCenter, CenterFullHD, LeftFullHD };

/// The topmost layer, which holds the item cards. A tap anywhere closes them.
class InfoLayoutWidget : public Component, public ClickHandler {
public:
  Event<> Clicked;

  /// The row that takes the cards.
  Transform& Root(InfoLayout layout) const;

  void OnPointerClick(const PointerEvent&) override { Clicked.RaiseGuarded("closing item cards"); }

  RECORD(_centerRootScreen, _centerRootFullHD, _leftRootFullHD, _closeButton)

protected:
  void Created() override;

private:
  Handle<Transform> _centerRootScreen;
  Handle<Transform> _centerRootFullHD;
  Handle<Transform> _leftRootFullHD;
  Handle<Button> _closeButton;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Info
