/*
 * Registers the components of the formation, HUD, summon and upgrade parts with ComponentClasses
 * in one call. The list names small widgets, such as MercenaryPriceWidget, as well as whole
 * windows, because each class is registered separately. A new component needs its own line here
 * before a template can name it.
 */
#include "mercenaries/MercenaryClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "mercenaries/formation/BuySlotWindow.h"
#include "mercenaries/formation/HeightSort.h"
#include "mercenaries/formation/LockGlobalRotation.h"
#include "mercenaries/formation/MercenaryFormationWindow.h"
#include "mercenaries/formation/RotatableTextPositionAdjuster.h"
#include "mercenaries/hud/MercenariesStatusService.h"
#include "mercenaries/hud/MercenaryHUDWidget.h"
#include "mercenaries/summon/MercenarySummonWindow.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindow.h"

namespace Features::Mercenaries {

void AddMercenaryClasses() {
  // Classes without an include of their own name, such as MercenaryWidget and RarityDropdown, come
  // in through the headers included above, so dropping an include can break lines that seem
  // unrelated to it.
  ComponentClasses::Add<MercenaryHealthWidget>();
  ComponentClasses::Add<MercenariesHealthWidget>();
  ComponentClasses::Add<MercenaryPortraitWidget>();
  ComponentClasses::Add<MercenaryHUDWidget>();
  ComponentClasses::Add<MercenaryWidget>();
  ComponentClasses::Add<RarityDropdown>();
  ComponentClasses::Add<MercenaryGridWidget>();
  ComponentClasses::Add<MercenaryStatsWidget>();
  ComponentClasses::Add<MercenaryFractionWidget>();
  ComponentClasses::Add<MercenaryFractionTipContentWidget>();
  ComponentClasses::Add<MercenaryFractionsWidget>();
  ComponentClasses::Add<PreviewStages>();
  // This component and the next have no Setup for an owner to call; they do their work in
  // LateUpdate.
  ComponentClasses::Add<HeightSort>();
  ComponentClasses::Add<LockGlobalRotation>();
  ComponentClasses::Add<RotatableTextPositionAdjuster>();
  ComponentClasses::Add<MercenaryFormationWidget>();
  ComponentClasses::Add<MercenaryFormationGridWidget>();
  ComponentClasses::Add<MercenaryFormationWindow>();
  ComponentClasses::Add<BuySlotWindow>();
  ComponentClasses::Add<MercenaryPreviewWidget>();
  ComponentClasses::Add<MercenaryPriceWidget>();
  ComponentClasses::Add<MercenaryPriceButtonWidget>();
  ComponentClasses::Add<MercenarySacrificeButtonHandleWidget>();
  ComponentClasses::Add<MercenarySacrificeButtonWidget>();
  ComponentClasses::Add<MercenaryUpgradeWindow>();
  ComponentClasses::Add<MercenarySummonCurrencyWidget>();
  ComponentClasses::Add<MercenarySummonWindow>();
}

}  // namespace Features::Mercenaries
