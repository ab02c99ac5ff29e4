/*
 * Creates a fresh profile and fills its inventory grid with ninety swords, each a generated item
 * with one equipment component and four stat buffs. The items' values derive from the loop
 * counters alone, so they are the same on each run.
 */
#pragma once
#include "shared/data/Documents.h"
#include "shared/data/ProfileExtensions.h"

namespace Network::Shared {

/// A hero with a full backpack of generated equipment, some 24 kB of bytes.
inline Backend::Shared::Data::UserProfile::SharedProfile LongPlayed() {
  using namespace Backend::Shared::Data::UserProfile;
  using namespace Backend::Shared::Data::UserProfile::Features;
  using namespace Configs::Items;
  using namespace Configs::Items::Components;

  SharedProfile profile = ProfileExtensions::CreateProfile(637134336000000001);
  auto& inventory = *ProfileExtensions::GetFeatureState<ProfilePlayerInventoryState>(profile);
  inventory.Grid = std::make_shared<Backend::Shared::Services::Inventory::Controllers::GridInventory>();
  for (int i = 0; i < 90; i++) {
    auto equipment = std::make_shared<EquipmentComponent>();
    equipment->SubType = "two_handed_sword";
    equipment->AcceptableSlots = {EquipmentType::Weapon};
    auto generated = std::make_shared<GeneratedItemData>();
    generated->TemplateId = equipment->SubType;
    // The two remainders repeat together only after 31 * 13 = 403 items, so all ninety names
    // differ.
    generated->NameLocalizationKey = fmt::format("adjective_{} noun_{}", i * 7 % 31, i % 13);
    generated->Model = fmt::format("Models/Weapons/Sword{}", i % 17);
    generated->Icon = fmt::format("Icons/Weapons/Sword{}", i % 17);
    generated->Components = {equipment};
    for (int j = 0; j < 4; j++) {
      auto buff = std::make_shared<StatBuffComponent>();
      buff->StatId = Configs::Stats::StatId((i + j) % 32);
      // Item 2 gets 15838 % 1000 = 838, thus 0.838, for each of its four buffs.
      buff->Amount = Decimal(i * 7919 % 1000) / Decimal(1000);
      generated->Components.push_back(buff);
    }
    // Item 37 lies at {7, 3}, and no two items share a position.
    inventory.Grid->Items.push_back(std::make_shared<ItemInstanceData>(
        std::to_string(i), nullptr, Positions::CellInventoryPosition{{i % 10, i / 10}}, 1, generated));
  }
  return profile;
}

}  // namespace Network::Shared
