#include "wiring/Views.h"

#include "ui/gallery/Gallery.h"
#include "units/feedback/FeedbackViews.h"
#include "units/looks/UnitViews.h"

namespace Wiring {

void AddViews() {
  Features::UIBuilder::AddInterfaceViews();
  Features::Units::AddUnitViews();
  Features::Player::AddFeedbackViews();
}

}  // namespace Wiring
