#pragma once
#include "engine/animation/Animator.h"
#include "engine/render/SkinnedMeshRenderer.h"

namespace Features::Items::Views {

/// The model of an item that hangs on a unit, or lies on the ground.
class ItemView : public Component {
public:
  /// Its rotation on the ground, relative to the way it is held, in Euler angles.
  Vector3 DropEulerRotation{0};
  RECORD(DropEulerRotation)

  /// The centre of its visible parts, in world space.
  Vector3 GetVisualCenter();
};

/// A bow, whose string follows the archer's hand.
class BowView : public ItemView {
public:
  float Time = 0.2f;                 // seconds from the shot's beginning until the arrow lies on the string
  Vector3 ArrowAttachmentOffset{0};  // of the arrow in the hand
  RECORD(DropEulerRotation, Time, ArrowAttachmentOffset, _animator)

  /// Bends the bow.
  void Activate() { _animator->SetTrigger(AnimatorController::IdOf("Activate")); }

private:
  Handle<Animator> _animator;
};

/// Clothes and armour that move with a skeleton.
class ArmorView : public ItemView {
public:
  RECORD(DropEulerRotation, _armorParts, _bodyParts)

  /// The parts of the body that show beside the armour while it is worn.
  const std::vector<Handle<SkinnedMeshRenderer>>& BodyParts() const { return _bodyParts; }
  /// The parts of the armour, then those of the body.
  std::vector<Handle<SkinnedMeshRenderer>> AllParts() const {
    std::vector<Handle<SkinnedMeshRenderer>> all = _armorParts;
    all.insert(all.end(), _bodyParts.begin(), _bodyParts.end());
    return all;
  }

private:
  std::vector<Handle<SkinnedMeshRenderer>> _armorParts;
  std::vector<Handle<SkinnedMeshRenderer>> _bodyParts;
};

}  // namespace Features::Items::Views
