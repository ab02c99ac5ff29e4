#include "items/bag/InventoryContent.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(InventoryContent)

void InventoryContent::Setup(const SetupData& setupData) {
  _inventoryEquipment->Setup(setupData.Equipment);
  _gridInventoryView->Setup(setupData.Inventory);
  _inventoryHeroStatsWidget->Setup(setupData.HeroStats);
}

}  // namespace Features::Items::Views
