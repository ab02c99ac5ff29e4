#include "mercenaries/MercenaryClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "mercenaries/formation/BuySlotWindow.h"
#include "mercenaries/formation/MercenaryFormationWindow.h"
#include "mercenaries/hud/MercenariesStatusService.h"
#include "mercenaries/hud/MercenaryHUDWidget.h"

namespace Features::Mercenaries {

void AddMercenaryClasses() {
  ComponentClasses::Add<MercenaryHealthWidget>();
  ComponentClasses::Add<MercenariesHealthWidget>();
  ComponentClasses::Add<MercenaryPortraitWidget>();
  ComponentClasses::Add<MercenaryHUDWidget>();
  ComponentClasses::Add<MercenaryWidget>();
  ComponentClasses::Add<RarityDropdown>();
  ComponentClasses::Add<MercenaryGridWidget>();
  ComponentClasses::Add<MercenaryStatsWidget>();
  ComponentClasses::Add<MercenaryFractionWidget>();
  ComponentClasses::Add<MercenaryFractionsWidget>();
  ComponentClasses::Add<PreviewStages>();
  ComponentClasses::Add<MercenaryFormationWidget>();
  ComponentClasses::Add<MercenaryFormationGridWidget>();
  ComponentClasses::Add<MercenaryFormationWindow>();
  ComponentClasses::Add<BuySlotWindow>();
}

}  // namespace Features::Mercenaries
