#pragma once
#include "core/localization/LocalizationService.h"
#include "core/resources/ResourcesService.h"
#include "shared/data/configs/ItemsConfigs.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "ui/items/IItemDataProvider.h"

namespace Features::Items {

/// Display data of items: names, icons and colours. The fallbacks are the id, no icon and white.
class ItemsService : public IItemDataProvider {
public:
  using ItemsConfig = Network::Shared::Configs::Items::ItemsConfig;
  using ItemSubTypesConfig = Network::Shared::Configs::Items::ItemSubTypesConfig;
  using RaritiesConfig = Network::Shared::Configs::Rarity::RaritiesConfig;

  ItemsService(const RaritiesConfig& raritiesConfig, const ResourcesService& resourcesService,
               const LocalizationService& localizationService, const ItemsConfig& itemsConfig,
               const ItemSubTypesConfig& itemSubTypesConfig);

  /// From the most common to the rarest.
  static std::vector<Rarity> GetRarities();
  Text GetRarityName(Rarity rarity) const;
  RarityColors GetRarityColors(Rarity rarity) const override;

  const Sprite* GetItemIcon(const Text& itemTypeId) const;
  const Sprite* GetItemIcon(const ItemInstance& item) const override;
  Text GetItemName(const Text& itemTypeId) const;
  Text GetItemName(const ItemInstance& item) const;
  Text GetItemDescription(const ItemInstance& item) const;
  Text GetItemSubTypeName(const Text& itemSubType) const;
  /// None for an item that is not equipment.
  Text GetItemSubTypeName(const ItemInstance& item) const;

private:
  const Sprite* FindIcon(const Text& path) const;

  const RaritiesConfig& _raritiesConfig;
  const LocalizationService& _localizationService;
  const ItemsConfig& _itemsConfig;
  const ItemSubTypesConfig& _itemSubTypesConfig;
  const std::map<std::string, const Sprite*> _icons;
};

}  // namespace Features::Items
