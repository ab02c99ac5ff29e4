#pragma once
#include "engine/animation/AnimatorProxy.h"
#include "engine/animation/IKController.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/BodyCollider.h"
#include "engine/scene/Optional.h"
#include "shared/data/Enumerations.h"
#include "units/registry/AnimationEventsReferenceContainer.h"
#include "units/registry/ItemView.h"
#include "units/registry/SoundView.h"

namespace Features::Units {

using Network::Shared::Configs::Items::AttachPoint;
using Network::Shared::Configs::Items::EquipmentType;

/// A point on a model where items and effects are attached.
struct UnitAttachPoint {
  Units::AttachPoint AttachPoint{};
  Handle<Engine::Transform> Transform;
  RECORD(AttachPoint, Transform)
};

/// A part of the unit's own body. Flames and blood come from the main one.
struct DefaultUnitRenderer {
  Handle<Engine::Renderer> Renderer;
  bool Main = false;
  RECORD(Renderer, Main)
};

/// The parts of a unit's model that the game works with: the unit's view. It sits on the root of the model's template,
/// beside the unit's body and its navigation agent.
class UnitReferenceContainer : public Component {
public:
  RECORD(_animatorProxy, _body, _hitEffectAttachPoint, _ikController, _headTransform, _attachPoints, _agent, _armature,
         _animationEvents, _defaultRenderers)

  Engine::AnimatorProxy& AnimatorProxy() const { return *_animatorProxy; }
  BodyCollider& Body() const { return *_body; }
  NavAgent& Agent() const { return *_agent; }
  /// The space between the bodies of two units, which is what reaches are measured by. Below 0 when they overlap.
  float GapTo(const UnitReferenceContainer& other) const;
  /// Where hit effects and damage numbers appear.
  Transform& HitEffectAttachPoint() const { return *_hitEffectAttachPoint; }
  Transform& HeadTransform() const { return *_headTransform; }
  /// Null when the unit does not turn its head.
  Engine::IKController* IKController() const { return _ikController.Value().Get(); }
  AnimationEventsReferenceContainer& AnimationEvents() const { return *_animationEvents; }

  /// The root of the skeleton, or null.
  Transform* Armature() const { return _armature.Value().Get(); }
  /// The model's attach point of this kind, or null.
  Transform* FindAttachPoint(AttachPoint point) const;

  const std::vector<DefaultUnitRenderer>& DefaultRenderers() const { return _defaultRenderers; }
  /// The world-space bounds of the unit's own body, cached at the first call.
  const Bounds& DefaultRenderersBounds() const;

  // What is attached to the unit at run time.
  std::map<EquipmentType, std::vector<Handle<SkinnedMeshRenderer>>> EquipmentSkinnedMeshes;
  std::vector<Handle<Items::Views::ItemView>> AttachedViews;
  std::vector<Handle<Transform>> AdditionalAttachments;
  std::vector<SoundView> AttachedSounds;

protected:
  void Created() override;

private:
  Handle<Engine::AnimatorProxy> _animatorProxy;
  Handle<BodyCollider> _body;
  Handle<Transform> _hitEffectAttachPoint;
  Optional<Handle<Engine::IKController>> _ikController;
  Handle<Transform> _headTransform;
  std::vector<UnitAttachPoint> _attachPoints;
  Handle<NavAgent> _agent;
  Optional<Handle<Transform>> _armature;
  Handle<AnimationEventsReferenceContainer> _animationEvents;
  std::vector<DefaultUnitRenderer> _defaultRenderers;
  mutable std::optional<Bounds> _defaultRenderersBounds;
};

}  // namespace Features::Units
