#include "wiring/Views.h"

#include "ui/gallery/Gallery.h"
#include "units/looks/UnitViews.h"

namespace Wiring {

void AddViews() {
  Features::UIBuilder::AddInterfaceViews();
  Features::Units::AddUnitViews();
}

}  // namespace Wiring
