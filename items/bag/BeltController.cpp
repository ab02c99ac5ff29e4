/*
 * Builds the belt widget over the player's belt inventory, registers it for item use, and then
 * sets its size on every world update according to whether a window is open.
 */
#include "items/bag/BeltController.h"

#include "core/container/Service.h"

namespace Features::Items::Controllers {

BeltController::BeltController(EngineWrappers::WorldUpdate& worldUpdate, UIBuilder::UIBuilderService& uiBuilderService,
                               Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                               const ItemsService& itemsService, Use::ItemsUseController& itemsUseController)
    : _beltWidget(uiBuilderService.BuildWidget<Views::BeltWidget>(
          "BeltWidget", UIBuilder::WidgetGroup::Belt, {playerInventoryService.BeltController(), itemsService}, 50)) {
  // This class never unregisters the widget, so the registration does not depend on which window
  // is open.
  itemsUseController.RegisterInventory(*_beltWidget);
  // The handler captures this and the UI builder by reference, so both must stay in place as long
  // as the subscription.
  worldUpdate.OnUpdate.Subscribe(_subscriptions, [this, &uiBuilderService] {
    if (!_beltWidget || !_beltWidget->CanvasGroup().Interactable) return;  // a hidden belt keeps its layout
    _beltWidget->SetBig(!uiBuilderService.IsAnyWindowOpened());
  });
}

}  // namespace Features::Items::Controllers

template struct Core::Service<Features::Items::Controllers::BeltController>;
