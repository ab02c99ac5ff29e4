#pragma once
#include "core/frame/WorldUpdate.h"
#include "items/bag/BeltWidget.h"
#include "items/ItemsService.h"
#include "items/use/ItemsUseController.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Items::Controllers {

/// The hero's belt on the screen. A tap uses an item at any time; the belt is small while a window is open.
class BeltController {
public:
  BeltController(EngineWrappers::WorldUpdate& worldUpdate, UIBuilder::UIBuilderService& uiBuilderService,
                 Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                 const ItemsService& itemsService, Use::ItemsUseController& itemsUseController);

  Views::BeltWidget& Widget() const { return *_beltWidget; }

private:
  Handle<Views::BeltWidget> _beltWidget;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Controllers
