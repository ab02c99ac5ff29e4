#include "world/portals/TownPortalItemUseController.h"

#include "core/container/Service.h"

namespace Features::Items::Use {

TownPortalItemUseController::TownPortalItemUseController(ItemsUseController& itemsUseController,
                                                         TownPortal::TownPortalService& townPortalService)
    : _townPortalService(townPortalService) {
  itemsUseController.RegisterController(*this);
}

bool TownPortalItemUseController::TryUse(const ItemInstance& item) {
  using Network::Shared::Configs::Items::Components::OpenPortalComponent;
  return item.GetComponent<OpenPortalComponent>(true) && _townPortalService.TryOpenTownPortal();
}

}  // namespace Features::Items::Use

template struct Core::Service<Features::Items::Use::TownPortalItemUseController>;
