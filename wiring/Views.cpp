#include "wiring/Views.h"

#include "ui/gallery/Gallery.h"

namespace Wiring {

void AddViews() { Features::UIBuilder::AddInterfaceViews(); }

}  // namespace Wiring
