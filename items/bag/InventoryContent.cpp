/*
 * Hands each part of the setup data to the widget that shows it; the drop area is labelled only
 * where the window has one.
 */
#include "items/bag/InventoryContent.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(InventoryContent)

void InventoryContent::Setup(const SetupData& setupData) {
  _inventoryEquipment->Setup(setupData.Equipment);
  _gridInventoryView->Setup(setupData.Inventory);
  _inventoryHeroStatsWidget->Setup(setupData.HeroStats);
  if (DropView* drop = Drop()) drop->Setup(setupData.Drop);
}

}  // namespace Features::Items::Views
