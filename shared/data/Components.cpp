/*
 * Registers the component types under the numbers that identify them in binary documents, and
 * describes their fields. A stored component is a pair of tag and record: the table here supplies
 * the tag, and the descriptions below supply the record's fields.
 */
#include "shared/data/Components.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Items {

using namespace Components;

// The table is built on the first call and shared from then on. Its tags are stored in documents,
// so changing or reusing one would make old items read as the wrong component; the next free tag
// is 17. A PriceComponent in a list is written as nil, since it has no tag.
const KindsOf<IItemComponent>& IItemComponent::AllKinds() {
  static const auto kinds = KindsOf<IItemComponent>()
                                .Add<AttachComponent>(0)
                                .Add<BeltComponent>(1)
                                .Add<ChangeRuntimeStatComponent>(2)
                                .Add<EquipmentComponent>(3)
                                .Add<InventoryComponent>(4)
                                .Add<NotSellableComponent>(5)
                                .Add<RenderIconComponent>(6)
                                .Add<SellPriceComponent>(7)
                                .Add<StackableComponent>(8)
                                .Add<StatBuffComponent>(9)
                                .Add<UseComponent>(10)
                                .Add<SkinnedAttachComponent>(11)
                                .Add<OpenPortalComponent>(12)
                                .Add<OverrideAttackComponent>(13)
                                .Add<OverrideAnimatorComponent>(14)
                                .Add<AutoGatherComponent>(15)
                                .Add<AttackSoundComponent>(16)
                                .Add<PriceComponent>();
  return kinds;
}

}  // namespace Network::Shared::Configs::Items

namespace Network::Shared::Configs::Items::Components {

// The order of these lines doesn't affect the stored form, which follows the tags and each RECORD.
// SlotAttachPoint and IconBoneRotation have no tag because components hold them by value.
DESCRIBE(SlotAttachPoint)
DESCRIBE(AttachComponent)
DESCRIBE(BeltComponent)
DESCRIBE(UseComponent)
DESCRIBE(ChangeRuntimeStatComponent)
DESCRIBE(OpenPortalComponent)
DESCRIBE(EquipmentComponent)
DESCRIBE(InventoryComponent)
DESCRIBE(NotSellableComponent)
DESCRIBE(IconBoneRotation)
DESCRIBE(RenderIconComponent)
DESCRIBE(SellPriceComponent)
DESCRIBE(StackableComponent)
DESCRIBE(StatBuffComponent)
DESCRIBE(SkinnedAttachComponent)
DESCRIBE(OverrideAttackComponent)
DESCRIBE(OverrideAnimatorComponent)
DESCRIBE(AutoGatherComponent)
DESCRIBE(AttackSoundComponent)
DESCRIBE(PriceComponent)

}  // namespace Network::Shared::Configs::Items::Components
