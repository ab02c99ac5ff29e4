#pragma once
#include "items/tiles/InventorySlotWidget.h"
#include "items/tiles/ItemTiles.h"
#include "shared/rules/inventory/EquipmentInventoryController.h"

namespace Features::Items::Views {

using Network::Shared::Configs::Items::EquipmentType;

/// One unit's equipment slots, around its preview. A two-handed item also shows faintly in the second hand's slot.
class InventoryEquipment : public Component, public IItemsView {
public:
  /// One slot, such as the one for the second ring.
  struct EquipmentSlotTuple {
    EquipmentType Type{};
    int Index = 0;
    Handle<InventorySlotWidget> Widget;
    RECORD(Type, Index, Widget)
  };

  struct SetupData {
    Backend::Shared::Services::Inventory::Controllers::EquipmentInventoryController& Inventory;
    const IItemDataProvider& ItemDataProvider;
  };
  void Setup(const SetupData& setupData);
  /// Shows what another unit wears.
  void Rebuild(const SetupData& setupData);

  const std::vector<EquipmentSlotTuple>& Slots() const { return _equipmentSlots; }

  Vector3 GetHighlightPosition(const InventoryPosition& position, const ItemInstance& item) const override;
  Vector2 GetHighlightDeltaSize(const InventoryPosition& position, const ItemInstance& item) const override;

  RECORD(_equipmentSlots, _inventoryItemWidgetTemplate)

private:
  void CreateItem(const ItemInstance& item);
  void CreateAdditionalItem(const ItemInstance& item);
  void RemoveItem(const InventoryPosition& position);
  /// Null when the template has no such slot.
  InventorySlotWidget* FindSlot(EquipmentType type, int index) const;
  InventorySlotWidget& FindSlot(const InventoryPosition& position) const;

  std::vector<EquipmentSlotTuple> _equipmentSlots;
  const InventoryItemWidget* _inventoryItemWidgetTemplate = nullptr;

  const IItemDataProvider* _itemDataProvider = nullptr;
  ItemTiles _tiles{*this};
  std::map<std::pair<EquipmentType, int>, Handle<InventoryItemWidget>> _additionalTiles;  // by the first slot
  std::unique_ptr<Subscriptions> _inventory;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
