#include "units/UnitClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "units/combat/ProjectileViews.h"
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Units {

void AddUnitClasses() {
  ComponentClasses::Add<UnitReferenceContainer>();
  ComponentClasses::Add<AnimationEventsReferenceContainer>();
  ComponentClasses::Add<Items::Views::ItemView>();
  ComponentClasses::Add<Items::Views::BowView>();
  ComponentClasses::Add<Items::Views::ArmorView>();
  ComponentClasses::Add<Player::ProjectileView>();
  ComponentClasses::Add<Player::ProjectileBlockerView>();
}

}  // namespace Features::Units
