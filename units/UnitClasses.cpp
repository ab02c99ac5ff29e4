#include "units/UnitClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "units/camera/CameraController.h"
#include "units/combat/ProjectileViews.h"
#include "units/hero/ActionsButtonsReferenceContainer.h"
#include "units/hero/UIJoystick.h"
#include "units/interaction/CustomInteractablesService.h"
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
  ComponentClasses::Add<Player::CustomInteractableView>();
  ComponentClasses::Add<Player::CameraConfigHolder>();
  ComponentClasses::Add<Player::UIJoystick>();
  ComponentClasses::Add<Player::ActionWidget>();
  ComponentClasses::Add<Player::SkillSlotWidget>();
  ComponentClasses::Add<Player::ActionsButtonsReferenceContainer>();
}

}  // namespace Features::Units
