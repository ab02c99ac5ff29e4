#pragma once
#include "shared/data/Components.h"
#include "shared/data/Positions.h"

namespace Network::Shared::Configs::Items {

/// The localization keys, model, icon and components of a configured or generated item.
struct IItemData {
  Text NameLocalizationKey;
  Text DescriptionLocalizationKey;
  Rarity::Rarity Rarity{};
  Text Category;
  Text Model;
  Text Icon;  // its file name is the icon's name in the atlas
  ItemComponents Components = nullptr;
};

/// A configured type of item.
struct ItemData : IItemData {
  Text ItemTypeId;
  RECORD(ItemTypeId, NameLocalizationKey, DescriptionLocalizationKey, Rarity, Category, Model, Icon, Components)
};

/// Every configured type of item. Of two with the same id, the earlier one counts.
struct ItemsConfig {
  List<ItemData> Data;
  RECORD(Data)
};

/// The data of one generated piece of equipment, stored with it.
struct GeneratedItemData : IItemData {
  Text TemplateId;  // the equipment subtype that it was made from
  RECORD(TemplateId, NameLocalizationKey, DescriptionLocalizationKey, Rarity, Category, Model, Icon, Components)
};

/// A stored item. The profile and every ItemInstance over it share the same record.
struct ItemInstanceData {
  Text ItemId;
  Text ItemTypeId;  // none for a generated item
  Positions::InventoryPosition Position;
  int64_t Count = 0;
  std::shared_ptr<Items::GeneratedItemData> GeneratedItemData;
  RECORD(ItemId, ItemTypeId, Position, Count, GeneratedItemData)

  ItemInstanceData() = default;
  ItemInstanceData(Text itemId, Text itemTypeId, Positions::InventoryPosition position, int64_t count = 1,
                   std::shared_ptr<Items::GeneratedItemData> generatedItemData = nullptr)
      : ItemId(std::move(itemId)),
        ItemTypeId(std::move(itemTypeId)),
        Position(position),
        Count(count),
        GeneratedItemData(std::move(generatedItemData)) {}
};

/// A piece of equipment that is still to be generated. The generator picks whatever is unset.
struct RandomEquipmentData {
  std::optional<Rarity::Rarity> Rarity;
  Text EquipmentSubType;
  RECORD(Rarity, EquipmentSubType)
};

/// An item at runtime: its stored record, the data of its type, and all its components, those of the type first.
///
/// Two instances are equal when they point to the same records. A default-constructed instance means "no item".
class ItemInstance {
public:
  ItemInstance() = default;
  /// The template's components come after those of the item's data. An item whose type is no longer configured keeps
  /// its record, but has neither names nor components.
  ItemInstance(const ItemsConfig& config, std::shared_ptr<ItemInstanceData> instanceData,
               std::span<const std::shared_ptr<IItemComponent>> templateComponents = {});

  std::shared_ptr<ItemInstanceData> Data;

  const Text& ItemId() const { return Data->ItemId; }
  const Text& ItemTypeId() const { return Data->ItemTypeId; }
  const Positions::InventoryPosition& Position() const { return Data->Position; }
  int64_t Count() const { return Data->Count; }

  const Text& NameLocalizationKey() const { return _itemData->NameLocalizationKey; }
  const Text& DescriptionLocalizationKey() const { return _itemData->DescriptionLocalizationKey; }
  Configs::Rarity::Rarity Rarity() const { return _itemData->Rarity; }
  const Text& Category() const { return _itemData->Category; }
  const Text& Model() const { return _itemData->Model; }
  const Text& Icon() const { return _itemData->Icon; }

  /// The first component of this type or a derived one, or null. exactType excludes derived types.
  template <class TComponent>
  const TComponent* GetComponent(bool exactType = false) const;
  template <class TComponent>
  std::vector<const TComponent*> GetComponents(bool exactType = false) const;

  explicit operator bool() const { return Data != nullptr; }
  friend bool operator==(const ItemInstance& a, const ItemInstance& b) {
    return a._itemData == b._itemData && a.Data == b.Data;
  }

private:
  template <class TComponent>
  static const TComponent* Match(const IItemComponent* component, bool exactType) {
    if (!component || (exactType && typeid(*component) != typeid(TComponent))) return nullptr;
    return dynamic_cast<const TComponent*>(component);
  }

  const IItemData* _itemData = nullptr;
  std::shared_ptr<const std::vector<std::shared_ptr<IItemComponent>>> _components;
};

template <class TComponent>
const TComponent* ItemInstance::GetComponent(bool exactType) const {
  if (!_components) return nullptr;
  for (const auto& component : *_components)
    if (const TComponent* match = Match<TComponent>(component.get(), exactType)) return match;
  return nullptr;
}

template <class TComponent>
std::vector<const TComponent*> ItemInstance::GetComponents(bool exactType) const {
  std::vector<const TComponent*> matches;
  if (!_components) return matches;
  for (const auto& component : *_components)
    if (const TComponent* match = Match<TComponent>(component.get(), exactType)) matches.push_back(match);
  return matches;
}

}  // namespace Network::Shared::Configs::Items
