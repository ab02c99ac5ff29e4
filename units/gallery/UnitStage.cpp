/*
 * Spawns dressed units and preview models for gallery pictures. An outfit is a list of pieces,
 * which Make turns into item instances with generated data, so that a piece needs no entry in the
 * items config. Add then spawns the unit, attaches the items and picks the animator that suits
 * them. An empty outfit makes Add look up the unit's starting items instead.
 */
#include "units/gallery/UnitStage.h"

#include "units/looks/UnitAnimationController.h"

namespace Features::Units {

using namespace Network::Shared::Configs::Items;

// The order matters: the clip sheets choose an outfit by index, with 1 for the sword and 2 for the
// bow. The wardrobe looks at the last piece to recognize the archer, so the bow must stay at the
// end of its list.
const std::vector<std::vector<Piece>> Outfits = {
    {},
    {{EquipmentType::Weapon, "Items/Sword"}, {EquipmentType::Shield, "Items/Shield", AttachPoint::HandLeft}},
    {{EquipmentType::Armor, "Armor/LeatherArmor"},
     {EquipmentType::Helmet, "Armor/Hood"},
     {EquipmentType::Gloves, "Armor/Gloves"},
     {EquipmentType::Weapon, "Items/Bow", AttachPoint::HandLeft, "Animators/HeroBow"}},
    {{EquipmentType::Armor, "Armor/PlateArmor"},
     {EquipmentType::Helmet, "Armor/KnightHelmet"},
     {EquipmentType::Gloves, "Armor/PlateGloves"},
     {EquipmentType::Boots, "Armor/PlateBoots"},
     {EquipmentType::Weapon, "Items/AxeGreat", AttachPoint::HandRight, "Animators/HeroHeavy"}},
    {{EquipmentType::Armor, "Armor/Robe"},
     {EquipmentType::Helmet, "Armor/WizardHat"},
     {EquipmentType::Weapon, "Items/StaffSun", AttachPoint::HandRight, "Animators/HeroStaff"}}};

UnitReferenceContainer& UnitStage::Add(const UnitData& data, Vector3 position, const std::vector<Piece>& outfit) {
  // The count of units already spawned keeps ids apart within one type: the first wolf on an empty
  // stage is "Wolf 0", the next "Wolf 1". This holds as long as no unit is removed.
  std::string id = fmt::format("{} {}", data.UnitType, _registry.Units().size());
  // Half a turn makes the unit face the gallery camera, which looks along positive z.
  _registry.Spawn(id, data.UnitType, position, {0, 180, 0});
  UnitReferenceContainer& view = _registry.GetUnitView(id);
  // A type that no mercenary has ends up with no items at all.
  std::vector<ItemInstance> items = outfit.empty() ? MakeStartItems(data.UnitType) : Make(outfit);
  for (const ItemInstance& item : items) _looks.AddItemVisual(view, item);
  _looks.RefreshEquipmentVisual(view, data, items);
  // Without a special animator the view keeps the one it has.
  if (const AnimatorController* animator = UnitAnimationController::GetAnimator(data, items))
    view.AnimatorProxy().SetAnimatorController(animator);
  return view;
}

void UnitStage::AddPreview(const UnitData& data, Vector3 position, const std::vector<Piece>& outfit) {
  // Unlike Add, this does not replace an empty outfit with starting items, so such a preview is
  // bare.
  UnitReferenceContainer* preview = _looks.BuildPreviewModelByType(data.UnitType, Make(outfit));
  if (preview) preview->GetTransform().SetPose(position, FromEuler({0, 180, 0}));
}

std::vector<ItemInstance> UnitStage::Make(const std::vector<Piece>& outfit) {
  std::vector<ItemInstance> items;
  for (const Piece& piece : outfit) {
    auto data = std::make_shared<GeneratedItemData>();
    data->Model = fmt::format("Prefabs/{}", piece.Model);
    auto equipment = std::make_shared<Components::EquipmentComponent>();
    equipment->Type = piece.Slot;
    data->Components.push_back(equipment);
    // Weapons and shields hang from an attach point of the hand, while clothes get the skinned
    // component, which needs no such point.
    if (piece.Slot == EquipmentType::Weapon || piece.Slot == EquipmentType::Shield) {
      auto attach = std::make_shared<Components::AttachComponent>();
      attach->SlotAttachPoints.push_back({piece.Hand, {}, {}, piece.Slot});
      data->Components.push_back(attach);
    } else {
      data->Components.push_back(std::make_shared<Components::SkinnedAttachComponent>());
    }
    // Pieces without an animator path add no override, so the sword leaves the hero's usual
    // animations in place.
    if (piece.Animator) {
      auto animator = std::make_shared<Components::OverrideAnimatorComponent>();
      animator->AnimatorPath = piece.Animator;
      data->Components.push_back(animator);
    }
    items.emplace_back(ItemsConfig(), std::make_shared<ItemInstanceData>(nullptr, nullptr, nullptr, 1, data));
  }
  return items;
}

std::vector<ItemInstance> UnitStage::MakeStartItems(const Text& unitType) const {
  std::vector<ItemInstance> items;
  // Each matching entry adds its items, in the order of the config.
  for (const auto& mercenary : _mercenariesConfig.Data)
    if (mercenary.UnitType == unitType)
      for (const Text& type : mercenary.StartItemsTypes)
        items.emplace_back(_itemsConfig, std::make_shared<ItemInstanceData>(nullptr, type, nullptr));
  return items;
}

}  // namespace Features::Units
