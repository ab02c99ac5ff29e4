#pragma once
#include "engine/base/Decimal.h"
#include "shared/data/Attacks.h"

namespace Network::Shared::Configs::Items {

/// Components define what an item is and what it can do. The rules and the client look them up by type.
struct IItemComponent {
  virtual ~IItemComponent() = default;

  static const Engine::KindsOf<IItemComponent>& AllKinds();
};

using ItemComponents = List<std::shared_ptr<IItemComponent>>;

}  // namespace Network::Shared::Configs::Items

namespace Network::Shared::Configs::Items::Components {

/// Where an item's model attaches when it is worn in one kind of slot.
struct SlotAttachPoint {
  AttachPoint PointName{};
  Math::Vector3Network Offset;
  Math::Vector3Network Rotation;
  EquipmentType SlotType{};
  RECORD(PointName, Offset, Rotation, SlotType)
};

struct AttachComponent : IItemComponent {
  List<SlotAttachPoint> SlotAttachPoints = nullptr;
  RECORD(SlotAttachPoints)
};

/// The item can be put on the potion belt.
struct BeltComponent : IItemComponent {
  RECORD()
};

/// The item can be used. The base of all use components; GetComponent<UseComponent> matches those too.
struct UseComponent : IItemComponent {
  int32_t UseCount = 1;
  RECORD(UseCount)
};

/// Using the item restores health or mana, by an amount or by a fraction of the maximum.
struct ChangeRuntimeStatComponent : UseComponent {
  Stats::RuntimeStatId RuntimeStatId{};
  Stats::ModificationType ModificationType{};
  float Amount = 0;
  Text EffectPath;
  RECORD(UseCount, RuntimeStatId, ModificationType, Amount, EffectPath)
};

/// Using the item opens a town portal.
struct OpenPortalComponent : UseComponent {
  RECORD(UseCount)
};

/// The item can be equipped in the slot types listed in AcceptableSlots.
struct EquipmentComponent : IItemComponent {
  EquipmentType Type{};
  Text SubType;
  List<EquipmentType> AcceptableSlots;
  bool TwoHanded = false;
  std::optional<bool> Female;  // which sex can wear it; unset for both
  RECORD(Type, SubType, AcceptableSlots, TwoHanded, Female)
};

/// The item's size in a backpack, in cells.
struct InventoryComponent : IItemComponent {
  Math::Vector2IntNetwork InventorySize;
  RECORD(InventorySize)
};

struct NotSellableComponent : IItemComponent {
  RECORD()
};

struct IconBoneRotation {
  Text BoneName;
  Math::Vector3Network Rotation;
  RECORD(BoneName, Rotation)
};

/// How the item's icon is made from its model.
struct RenderIconComponent : IItemComponent {
  Math::Vector3Network Rotation;
  List<IconBoneRotation> BonesRotation;
  Text ModelOverride;
  RECORD(Rotation, BonesRotation, ModelOverride)
};

/// The sell price of one piece: a currency and an amount.
struct SellPriceComponent : IItemComponent {
  Text ItemTypeId;
  int32_t Count = 0;
  RECORD(ItemTypeId, Count)
};

/// The item stacks.
struct StackableComponent : IItemComponent {
  RECORD()
};

/// Changes a stat of the wearer.
struct StatBuffComponent : IItemComponent {
  Stats::StatId StatId{};
  Stats::ModificationType ModificationType{};
  Decimal Amount;
  RECORD(StatId, ModificationType, Amount)
};

/// The item's model is skinned to the wearer's skeleton instead of attached to a point.
struct SkinnedAttachComponent : IItemComponent {
  RECORD()
};

/// While the item is worn, these attacks replace its wearer's own.
struct OverrideAttackComponent : IItemComponent {
  List<std::shared_ptr<Units::Attack::AttackInfoData>> Attacks = nullptr;
  RECORD(Attacks)
};

/// While the item is worn, this animator replaces the wearer's own.
struct OverrideAnimatorComponent : IItemComponent {
  Text AnimatorPath;
  RECORD(AnimatorPath)
};

/// The item is picked up as soon as the hero comes near.
struct AutoGatherComponent : IItemComponent {
  RECORD()
};

/// The sounds of its wearer's attacks and of their hits.
struct AttackSoundComponent : IItemComponent {
  List<AttackSound> AttackSounds = nullptr;
  List<AttackSound> HitSounds = nullptr;
  RECORD(AttackSounds, HitSounds)
};

/// A price for use in configuration documents. It has no binary tag, so it is never serialized.
struct PriceComponent : IItemComponent {
  Text ItemTypeId;
  int32_t Count = 0;
  RECORD(ItemTypeId, Count)
};

}  // namespace Network::Shared::Configs::Items::Components
