/*
 * Hands the item components to ComponentClasses by type alone, one call for a class; nothing is
 * built or kept here. The function has to run before a template that names one of these classes is
 * loaded, and a class left out of the list is not registered by it.
 */
#include "items/ItemClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "items/bag/BeltWidget.h"
#include "items/bag/InventoryDropWidget.h"
#include "items/bag/InventoryWindow.h"
#include "items/bag/PreviewCameraLink.h"
#include "items/cards/InfoLayoutWidget.h"
#include "items/cards/ItemInfoWidget.h"
#include "items/cards/ItemStatWidget.h"
#include "items/currencies/CurrenciesHUD.h"
#include "items/drag/SlotHighlight.h"
#include "items/shop/ShopWindow.h"
#include "items/tiles/RewardTiles.h"

namespace Features::Items {

void AddItemClasses() {
  // Fewer headers are included than classes are added, so some of these types come in through the
  // header of another one.
  ComponentClasses::Add<Views::InventorySlotWidget>();
  ComponentClasses::Add<Views::PriceAttachmentWidget>();
  ComponentClasses::Add<Views::RandomItemWidget>();
  ComponentClasses::Add<Views::RewardTiles>();
  ComponentClasses::Add<Views::GridInventoryView>();
  // Has an entry of its own next to GridInventoryView, as a call covers just the type it names.
  ComponentClasses::Add<Views::ShopGridInventoryView>();
  ComponentClasses::Add<Views::BeltWidget>();
  ComponentClasses::Add<Views::InventoryEquipment>();
  ComponentClasses::Add<Views::InventoryHeroStatsWidget>();
  ComponentClasses::Add<Views::DropView>();
  ComponentClasses::Add<Views::InventoryDropWidget>();
  ComponentClasses::Add<Views::InventoryContent>();
  ComponentClasses::Add<Views::InventoryUnitWidget>();
  ComponentClasses::Add<Views::InventoryUnitSelectionWidget>();
  ComponentClasses::Add<Views::CharacterPreviewWidget>();
  ComponentClasses::Add<Controllers::PreviewCameraLink>();
  ComponentClasses::Add<Views::InventoryWindow>();
  ComponentClasses::Add<Views::ShopWindow>();
  ComponentClasses::Add<DragNDrop::SlotHighlight>();
  ComponentClasses::Add<Info::InfoLayoutWidget>();
  ComponentClasses::Add<Info::ItemInfoWidget>();
  ComponentClasses::Add<Info::ItemStatWidget>();
  ComponentClasses::Add<Currencies::CurrencyWidget>();
  ComponentClasses::Add<Currencies::CurrenciesHUD>();
}

}  // namespace Features::Items
