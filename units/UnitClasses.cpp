/*
 * Adds the component classes of units, and of the items, HUD and rendering parts that go with
 * them, to ComponentClasses. It is one flat list without conditions, so each call adds the same
 * set. A class is named by its type, so a new component needs both a line here and its header
 * among the includes.
 */
#include "units/UnitClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "units/bodies/CharacterControllerPush.h"
#include "units/bodies/RigidbodyController.h"
#include "units/camera/CameraController.h"
#include "units/combat/BladeTrail.h"
#include "units/combat/ProjectileViews.h"
#include "units/feedback/BloodDecal.h"
#include "units/feedback/DamageTextEffect.h"
#include "units/feedback/EnemyHealthBarController.h"
#include "units/feedback/HudAreas.h"
#include "units/feedback/HUDView.h"
#include "units/feedback/InteractableText.h"
#include "units/hero/ActionsButtonsReferenceContainer.h"
#include "units/hero/ControlPad.h"
#include "units/hero/SetGrassObstaclePosition.h"
#include "units/hero/UIJoystick.h"
#include "units/interaction/CustomInteractablesService.h"
#include "units/looks/AnimationInfo.h"
#include "units/looks/CustomLightprobeGroup.h"
#include "units/registry/UnitReferenceContainer.h"
#include "units/stats/MercenaryStatWidget.h"
#include "units/stats/StatInfoWidget.h"

namespace Features::Units {

void AddUnitClasses() {
  ComponentClasses::Add<UnitReferenceContainer>();
  ComponentClasses::Add<AnimationEventsReferenceContainer>();
  ComponentClasses::Add<AnimationInfo>();
  ComponentClasses::Add<MercenaryStatWidget>();
  ComponentClasses::Add<StatInfoWidget>();
  // Only the outer component is added. Its limbs are objects of the nested class Part, which is no
  // component; Created makes them from the joints it finds.
  ComponentClasses::Add<RigidbodyController>();
  // Belongs on an object with a BodyCollider, since Created subscribes to that collider's bumps.
  ComponentClasses::Add<CharacterControllerPush>();
  ComponentClasses::Add<Items::Views::ItemView>();
  ComponentClasses::Add<Items::Views::BowView>();
  ComponentClasses::Add<Items::Views::ArmorView>();
  // Player is a sibling of this namespace within Features, so the short prefix is enough to find
  // its classes.
  ComponentClasses::Add<Player::ProjectileView>();
  ComponentClasses::Add<Player::BladeTrail>();
  ComponentClasses::Add<Player::ProjectileBlockerView>();
  ComponentClasses::Add<Player::CustomInteractableView>();
  // CameraController looks for this holder on the camera's own object when it is constructed. If
  // it is there with UseLocalConfig set, its Config replaces the common one.
  ComponentClasses::Add<Player::CameraConfigHolder>();
  ComponentClasses::Add<Player::UIJoystick>();
  ComponentClasses::Add<Player::ControlPad>();
  ComponentClasses::Add<Player::ActionWidget>();
  ComponentClasses::Add<Player::SkillSlotWidget>();
  ComponentClasses::Add<Player::ActionsButtonsReferenceContainer>();
  ComponentClasses::Add<Player::ImageFill>();
  ComponentClasses::Add<Player::ShaderFill>();
  ComponentClasses::Add<Player::TransformAnchorsFill>();
  ComponentClasses::Add<Player::FillGroup>();
  ComponentClasses::Add<Player::ProgressBar>();
  ComponentClasses::Add<Player::PopUpText>();
  ComponentClasses::Add<Player::HUDView>();
  ComponentClasses::Add<Player::HudAreas>();
  ComponentClasses::Add<Player::EnemyHealthWidget>();
  ComponentClasses::Add<Player::DamageTextEffect>();
  ComponentClasses::Add<Death::BloodDecal>();
  ComponentClasses::Add<Player::InteractableText>();
  ComponentClasses::Add<Player::InteractionTextsReferenceContainer>();
  ComponentClasses::Add<Rendering::CustomLightprobeGroup>();
  ComponentClasses::Add<Rendering::CustomProvidedTest>();
  ComponentClasses::Add<Rendering::SetGrassObstaclePosition>();
}

}  // namespace Features::Units
