/*
 * Maps each layout to its root and turns the close button's click into the same Clicked event that
 * a tap on the layer raises.
 */
#include "items/cards/InfoLayoutWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Info {

DESCRIBE(InfoLayoutWidget)

void InfoLayoutWidget::Created() {
  _closeButton->Clicked.Subscribe(_subscriptions, [this] { Clicked.Raise(); });
}

Transform& InfoLayoutWidget::Root(InfoLayout layout) const {
  switch (layout) {
    case InfoLayout::ScreenCenter:
      return *_centerRootScreen;
    case InfoLayout::CenterFullHD:
      return *_centerRootFullHD;
    case InfoLayout::LeftFullHD:
      return *_leftRootFullHD;
  }
  // Reached only by a number outside the enum that was cast to it.
  throw std::out_of_range(fmt::format("there is no info layout {}", int(layout)));
}

}  // namespace Features::Items::Info
