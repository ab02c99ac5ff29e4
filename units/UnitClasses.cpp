#include "units/UnitClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Units {

void AddUnitClasses() {
  ComponentClasses::Add<UnitReferenceContainer>();
  ComponentClasses::Add<AnimationEventsReferenceContainer>();
  ComponentClasses::Add<Items::Views::ItemView>();
  ComponentClasses::Add<Items::Views::BowView>();
  ComponentClasses::Add<Items::Views::ArmorView>();
}

}  // namespace Features::Units
