#pragma once
#include "engine/ui/controls/Button.h"

namespace Features::Items::Info {

/// Where the cards of items lie: in the middle of the screen, in the middle of a wide window, or at its left.
enum class InfoLayout { ScreenCenter, CenterFullHD, LeftFullHD };

/// The layer over everything else on which the cards of items lie. A tap anywhere closes them.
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
