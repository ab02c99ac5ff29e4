#pragma once
#include "items/use/ItemsUseController.h"
#include "world/portals/TownPortalService.h"

namespace Features::Items::Use {

/// Town portal scrolls. A scroll is not consumed when no portal opens.
class TownPortalItemUseController : public IItemUseController {
public:
  TownPortalItemUseController(ItemsUseController& itemsUseController, TownPortal::TownPortalService& townPortalService);

  bool TryUse(const ItemInstance& item) override;

private:
  TownPortal::TownPortalService& _townPortalService;
};

}  // namespace Features::Items::Use
