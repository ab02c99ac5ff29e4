/*
 * Brings configured items and generated equipment into one form, so that later checks need not
 * tell them apart. CollectGear builds the list, and CheckGear tests the models and icons of one
 * entry.
 */
#include "Gear.h"

#include "engine/assets/TextureData.h"
#include "engine/scene/Template.h"
#include "Loading.h"
#include "shared/data/configs/EquipmentGenerationConfigs.h"
#include "shared/data/configs/ItemsConfigs.h"
#include "shared/data/Items.h"
#include "units/registry/ItemView.h"

namespace ContentCheck {

using namespace Network::Shared::Configs;
using namespace Network::Shared::Configs::Items::Components;
using Features::Items::Views::ItemView;

// The entries point at components inside the content, which must outlive the list. Items without
// an EquipmentComponent are left out.
std::vector<Gear> CollectGear(const Content& content) {
  std::vector<Gear> gear;
  for (const Items::ItemData& item : content.Get<Items::ItemsConfig>().Data)
    if (FindComponent<EquipmentComponent>(item.Components))
      gear.push_back({fmt::format("ItemsConfig.Data[{}]", item.ItemTypeId),
                      &item.Components,
                      {item.Model.Value()},
                      {item.Icon.Value()}});
  for (const Generation::Equipment::EquipmentSpecial& kind :
       content.Get<Generation::Equipment::EquipmentGenerationConfig>().EquipmentSpecials) {
    // The reference is good only until the next entry is added, as the vector may move its entries
    // then.
    Gear& added = gear.emplace_back();
    added.Place = fmt::format("EquipmentGenerationConfig.EquipmentSpecials[{}]", kind.EquipmentSubType);
    added.Components = &kind.DefaultComponents;
    for (const Generation::Equipment::RarityView& rarity : kind.RaritiesViews)
      for (const Generation::Equipment::RarityViewVariation& look : rarity.ViewVariations) {
        // The sets drop repeated paths, so a look shared by several rarities is checked once.
        added.Models.insert(look.ModelPath.Value());
        added.Icons.insert(look.IconPath.Value());
      }
  }
  return gear;
}

void CheckGear(const Gear& gear, Problems& problems) {
  // Skinned gear is loaded as armour when a wearer is checked, so only attached models are loaded
  // here.
  if (gear.Find<AttachComponent>())
    for (const std::string& model : gear.Models) Load<ItemView>(model, gear.Place, problems);
  auto* room = gear.Find<InventoryComponent>();
  for (const std::string& path : gear.Icons)
    if (const auto* icon = Load<TextureData>(path, gear.Place, problems); icon && room)
      Expect(problems, icon->Width() * room->InventorySize.y == icon->Height() * room->InventorySize.x,
             "{}: {} has not the shape of {} by {} cells of a bag", gear.Place, path, room->InventorySize.x,
             room->InventorySize.y);
}

}  // namespace ContentCheck
