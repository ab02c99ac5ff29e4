/*
 * Shows one unit's worn items as tiles over a fixed set of slots and keeps them in step with that
 * unit's inventory. Setup connects the slots' pointer events once and ends in Rebuild, which can
 * run again for another unit: it drops the old tiles, makes new ones and follows the new
 * inventory's add and remove events. An item that takes a second slot gets an extra tile, kept in
 * _additionalTiles apart from those in _tiles. Setup has to come first, since it binds the tile
 * template and the data provider that new tiles need.
 */
#include "items/bag/InventoryEquipment.h"

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Items::Views {

DESCRIBE(InventoryEquipment::EquipmentSlotTuple)
DESCRIBE(InventoryEquipment)

using Network::Shared::Configs::Items::Positions::EquipmentInventoryPosition;

namespace {

// The position must be an equipment position, since the result of As is dereferenced at once.
const EquipmentInventoryPosition& SlotOf(const InventoryPosition& position) {
  return *position.As<EquipmentInventoryPosition>();
}

/// Lets a tile fill its slot.
void Fill(InventorySlotWidget& slot, InventoryItemWidget& tile) {
  tile.GetRect().SetSize(slot.RectTransform().Size());
  tile.GetTransform().SetPosition(slot.GetTransform().Position());
}

}  // namespace

void InventoryEquipment::Setup(const SetupData& setupData) {
  // Each handler keeps a reference into _equipmentSlots, so that vector must not grow or be
  // replaced after Setup.
  for (const EquipmentSlotTuple& slot : _equipmentSlots)
    slot.Widget->PointerEnter.Subscribe(_subscriptions, [this, &slot](int finger) {
      PositionSelected.Raise(EquipmentInventoryPosition(slot.Type, EquipmentType::None, slot.Index), finger);
    });
  _itemDataProvider = &setupData.ItemDataProvider;
  _tiles.Setup(*_inventoryItemWidgetTemplate, setupData.ItemDataProvider);
  Rebuild(setupData);
}

void InventoryEquipment::Rebuild(const SetupData& setupData) {
  _tiles.Clear();
  // The map is emptied before its tiles are destroyed, so no entry outlives its tile.
  for (auto& [slot, tile] : std::exchange(_additionalTiles, {})) tile->GetObject().Destroy();
  for (const ItemInstance& item : setupData.Inventory.Items()) CreateItem(item);

  // A fresh set replaces the one that held the handlers on the inventory shown before. The slots'
  // pointer handlers live in _subscriptions and stay.
  _inventory = std::make_unique<Subscriptions>();
  setupData.Inventory.ItemAdded.Subscribe(*_inventory,
                                          [this](const ItemInstance& item, const EquipmentInventoryPosition&) {
                                            CreateItem(item);
                                            // The sound belongs to the event alone, so filling the
                                            // slots in Rebuild is silent.
                                            Sounds::PlayInterfaceSound("Sounds/Equip");
                                          });
  setupData.Inventory.ItemRemoved.Subscribe(
      *_inventory, [this](const ItemInstance&, const EquipmentInventoryPosition& position) { RemoveItem(position); });
}

void InventoryEquipment::CreateItem(const ItemInstance& item) {
  const EquipmentInventoryPosition& place = SlotOf(item.Position());
  InventorySlotWidget* slot = FindSlot(place.EquipmentType, place.Index);
  if (!slot) return;
  Fill(*slot, _tiles.Add(item, slot->GetTransform()));
  if (place.SecondEquipmentType != EquipmentType::None) CreateAdditionalItem(item);
}

void InventoryEquipment::CreateAdditionalItem(const ItemInstance& item) {
  const EquipmentInventoryPosition& place = SlotOf(item.Position());
  // The second slot is looked up by the other type but with the same index as the first.
  InventorySlotWidget* slot = FindSlot(place.SecondEquipmentType, place.Index);
  if (!slot) return;
  InventoryItemWidget& tile = Instantiate(*_inventoryItemWidgetTemplate, slot->GetTransform());
  tile.Setup(item, *_itemDataProvider);
  tile.Icon().Tint = {1, 1, 1, 0.25f};
  // The faint copy takes no pointers of its own; the tile in the first slot stands for the item.
  tile.RaycastTarget().CatchesPointers = false;
  Fill(*slot, tile);
  // Keyed by the first slot because RemoveItem gets the item's position and can work out this key
  // from it.
  _additionalTiles[{place.EquipmentType, place.Index}] = tile;
}

void InventoryEquipment::RemoveItem(const InventoryPosition& position) {
  const EquipmentInventoryPosition& place = SlotOf(position);
  _tiles.Remove(position);
  // For an item without a second tile extract returns an empty node, and nothing is destroyed.
  if (auto additional = _additionalTiles.extract({place.EquipmentType, place.Index}))
    additional.mapped()->GetObject().Destroy();
}

InventorySlotWidget* InventoryEquipment::FindSlot(EquipmentType type, int index) const {
  for (const EquipmentSlotTuple& slot : _equipmentSlots)
    if (slot.Type == type && slot.Index == index) return slot.Widget.Get();
  Log::Warn("the window has no slot {} {}", EnumName(type), index);
  return nullptr;
}

InventorySlotWidget& InventoryEquipment::FindSlot(const InventoryPosition& position) const {
  // Unlike the overload above this has no null result, so the position must name a slot that the
  // window has.
  return *FindSlot(SlotOf(position).EquipmentType, SlotOf(position).Index);
}

Vector3 InventoryEquipment::GetHighlightPosition(const InventoryPosition& position, const ItemInstance&) const {
  return FindSlot(position).GetTransform().Position();
}

Vector2 InventoryEquipment::GetHighlightDeltaSize(const InventoryPosition& position, const ItemInstance&) const {
  return FindSlot(position).ShownSize();
}

}  // namespace Features::Items::Views
