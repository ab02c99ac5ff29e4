/*
 * Looks up what an item shows in the configs, the localization and an icon atlas that is fetched
 * once, on construction. The overloads that take an id search a config, while those that take an
 * item read the icon or text key from the item itself; its subtype name goes through the equipment
 * component to the id overload. A failed config lookup gives a fallback and not an error, but an
 * icon can be null, so callers have to check it.
 */
#include "items/ItemsService.h"

#include "core/container/Service.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "shared/rules/Lookup.h"

namespace Features::Items {

using Backend::Shared::Services::Find;

ItemsService::ItemsService(const RaritiesConfig& raritiesConfig, const ResourcesService& resourcesService,
                           const LocalizationService& localizationService, const ItemsConfig& itemsConfig,
                           const ItemSubTypesConfig& itemSubTypesConfig)
    : _raritiesConfig(raritiesConfig),
      _localizationService(localizationService),
      _itemsConfig(itemsConfig),
      _itemSubTypesConfig(itemSubTypesConfig),
      _icons(resourcesService.GetAtlasIconsCache("Textures/Icons/Items")) {}

std::vector<Rarity> ItemsService::GetRarities() {
  // Written out by hand, so the list does not follow the enum: a new rarity has to be added here
  // too, at its place in the order.
  return {Rarity::Common,    Rarity::Uncommon, Rarity::Rare,    Rarity::Epic,
          Rarity::Legendary, Rarity::Artifact, Rarity::Divinity};
}

Text ItemsService::GetRarityName(Rarity rarity) const {
  using Network::Shared::Configs::Rarity::RarityName;
  const auto* name = Find(_raritiesConfig.Names, &RarityName::Rarity, rarity);
  return name ? _localizationService.Localize(name->LocalizationKey) : Text(EnumName(rarity));
}

RarityColors ItemsService::GetRarityColors(Rarity rarity) const {
  using Network::Shared::Configs::Rarity::RarityColor;
  const auto* config = Find(_raritiesConfig.Data, &RarityColor::RarityType, rarity);
  Color color = config ? ParseColor(config->Color.View()) : Color();
  // Both colours of the pair are the same here, as one colour is read for a rarity.
  return {color, color};
}

const Sprite* ItemsService::FindIcon(const Text& path) const {
  std::string_view name = path.View();
  // The cache is searched by bare name, so "Items/Sword" is looked up as "Sword". Without a slash
  // rfind gives npos, and adding 1 wraps it to 0, which keeps the whole name.
  auto found = _icons.find(std::string(name.substr(name.rfind('/') + 1)));
  if (found != _icons.end()) return found->second;
  // The path is part of the key, so different missing icons are reported separately, and repeated
  // requests for one do not flood the log.
  Log::WarnOnce("icon " + path.Value(), "Icon not found! {}", path);
  return nullptr;
}

const Sprite* ItemsService::GetItemIcon(const Text& itemTypeId) const {
  const auto* data = Find(_itemsConfig.Data, &Network::Shared::Configs::Items::ItemData::ItemTypeId, itemTypeId);
  return data ? FindIcon(data->Icon) : nullptr;
}

const Sprite* ItemsService::GetItemIcon(const ItemInstance& item) const { return FindIcon(item.Icon()); }

Text ItemsService::GetItemName(const Text& itemTypeId) const {
  const auto* data = Find(_itemsConfig.Data, &Network::Shared::Configs::Items::ItemData::ItemTypeId, itemTypeId);
  return data ? _localizationService.LocalizeWords(data->NameLocalizationKey) : itemTypeId;
}

Text ItemsService::GetItemName(const ItemInstance& item) const {
  Text name = _localizationService.LocalizeWords(item.NameLocalizationKey());
  // An item whose name comes out none or empty still shows something: its type id.
  return name.IsNoneOrEmpty() ? item.ItemTypeId() : name;
}

Text ItemsService::GetItemDescription(const ItemInstance& item) const {
  return _localizationService.Localize(item.DescriptionLocalizationKey());
}

Text ItemsService::GetItemSubTypeName(const Text& itemSubType) const {
  using Network::Shared::Configs::Items::ItemSubTypeConfig;
  const auto* config = Find(_itemSubTypesConfig.SubTypes, &ItemSubTypeConfig::Id, itemSubType);
  return config ? _localizationService.Localize(config->LocalizationKey) : itemSubType;
}

Text ItemsService::GetItemSubTypeName(const ItemInstance& item) const {
  using Network::Shared::Configs::Items::Components::EquipmentComponent;
  const auto* equipment = item.GetComponent<EquipmentComponent>();
  return equipment ? GetItemSubTypeName(equipment->SubType) : Text();
}

}  // namespace Features::Items

template struct Core::Service<Features::Items::ItemsService>;
