/*
 * Stores poses relative to the parent and derives world poses on demand. A setter writes a local
 * value and calls Moved, which marks the transform and its descendants stale and notifies their
 * followers; the next read of a world value goes through Refreshed, which recomputes it from the
 * parent's. World setters first convert to the parent's space. Reparenting and ordering edit the
 * list that Siblings finds: the parent's children or, without a parent, the roots of the scene.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

/// Divides by a scale; an axis with scale 0 gives 0.
Vector3 Unscaled(Vector3 value, Vector3 scale) {
  for (int axis = 0; axis < 3; axis++) value[axis] = IsNothing(scale[axis]) ? 0 : value[axis] / scale[axis];
  return value;
}

}  // namespace

// A follower has one _next link and so can be in only one list; it leaves the old one before it
// enters the new one at the head.
void TransformFollower::Follow(Transform& transform) {
  Leave();
  _followed = &transform;
  _next = std::exchange(transform._followers, this);
}

void TransformFollower::Leave() {
  if (!_followed) return;
  // Walks the links rather than the followers, so that removing the head needs no case of its own.
  TransformFollower** place = &_followed->_followers;
  while (*place != this) place = &(*place)->_next;
  *place = _next;
  _followed = nullptr;
}

// Brings the parent up to date first, which keeps the rule that Moved relies on: below a stale
// transform nothing is fresh. Several moves between two reads raise the revision once.
const Transform& Transform::Refreshed() const {
  if (_isFresh) return *this;
  if (_parent) {
    const Transform& parent = _parent->Refreshed();
    _worldScale = parent._worldScale * _localScale;
    _worldRotation = parent._worldRotation * _localRotation;
    // With a parent at x 10 and scale 2, unrotated, a local x of 1 gives 12.
    _worldPosition = parent.PointToWorld(_localPosition);
  } else {
    _worldScale = _localScale;
    _worldRotation = _localRotation;
    _worldPosition = _localPosition;
  }
  _revision++;
  _isFresh = true;
  return *this;
}

void Transform::Moved() {
  // The descendants of a dirty transform are dirty already.
  if (!_isFresh) return;
  // Cleared before the followers are told, so that one that reads this world pose in HasMoved gets
  // the new one.
  _isFresh = false;
  TellFollowers();
  for (Transform* child : _children) child->Moved();
}

void Transform::TellFollowers() {
  for (TransformFollower* follower = _followers; follower; follower = follower->_next) follower->HasMoved();
}

void Transform::SetPosition(Vector3 position) {
  SetLocalPosition(_parent ? _parent->PointToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
  SetLocalRotation(_parent ? glm::inverse(_parent->Rotation()) * rotation : rotation);
}

void Transform::SetPose(Vector3 position, Quaternion rotation) {
  SetPosition(position);
  SetRotation(rotation);
}

void Transform::SetLocalPosition(Vector3 position) {
  if (position == _localPosition) return;
  _localPosition = position;
  Moved();
}

void Transform::SetLocalRotation(Quaternion rotation) {
  rotation = glm::normalize(rotation);
  if (rotation == _localRotation) return;
  _localRotation = rotation;
  Moved();
}

void Transform::SetLocalScale(Vector3 scale) {
  if (scale == _localScale) return;
  _localScale = scale;
  Moved();
}

void Transform::SetLocalPose(Vector3 position, Quaternion rotation) {
  SetLocalPosition(position);
  SetLocalRotation(rotation);
}

void Transform::SetForward(Vector3 forward) {
  if (!IsZero(forward)) SetRotation(LookRotation(forward));
}

Matrix4 Transform::ToWorld() const { return Compose(Position(), Rotation(), Scale()); }

Vector3 Transform::PointToWorld(Vector3 local) const { return Position() + Rotation() * (Scale() * local); }

Vector3 Transform::PointToLocal(Vector3 world) const {
  return Unscaled(glm::inverse(Rotation()) * (world - Position()), Scale());
}

void Transform::SetParent(Transform* parent, Keep keep) {
  if (parent == _parent) return;
  // IsIn also holds for the transform itself. A cycle would make Refreshed and Root run forever.
  if (parent && parent->IsIn(*this)) throw std::logic_error(fmt::format("{} cannot lie below itself", _object.Name()));
  if (parent && !parent->_object._scene != !_object._scene)
    throw std::logic_error(fmt::format("{} cannot move between a scene and a template", _object.Name()));
  // Has to come before SetScene: Detach finds the old list of roots through the object's present
  // scene.
  MoveBelow(parent, keep);
  if (parent) _object.SetScene(parent->_object._scene);
  // A hook may add components to the object.
  for (size_t i = 0; i < _object._components.size(); i++)
    if (_object._components[i]->_isCreated) _object._components[i]->ParentChanged(keep);
  _object.RefreshActive();
}

void Transform::MoveBelow(Transform* parent, Keep keep) {
  // Read before Detach, because a stale pose would otherwise be computed without the old parent.
  Vector3 position = Position(), scale = Scale();
  Quaternion rotation = Rotation();
  Detach();
  Attach(parent);
  if (keep == Keep::Local) return;
  SetPose(position, rotation);
  // A world scale of 6 below a parent of scale 2 becomes a local 3; where the parent has 0, it
  // becomes 0.
  SetLocalScale(parent ? Unscaled(scale, parent->Scale()) : scale);
}

void Transform::Attach(Transform* parent) {
  _parent = parent;
  if (parent) {
    parent->_children.push_back(this);
    parent->_childrenRevision++;
  } else if (_object._scene) {
    _object._scene->_roots.push_back(this);
  }
  // The local values are the same, but the world pose now derives from another parent.
  Moved();
}

void Transform::Detach() {
  if (std::vector<Transform*>* siblings = Siblings()) std::erase(*siblings, this);
  if (_parent) _parent->_childrenRevision++;
  _parent = nullptr;
}

std::vector<Transform*>* Transform::Siblings() const {
  if (_parent) return &_parent->_children;
  return _object._scene ? &_object._scene->_roots : nullptr;
}

const Transform& Transform::Root() const {
  const Transform* root = this;
  while (root->_parent) root = root->_parent;
  return *root;
}

Transform& Transform::Root() { return const_cast<Transform&>(std::as_const(*this).Root()); }

bool Transform::IsIn(const Transform& other) const {
  const Transform* at = this;
  while (at && at != &other) at = at->_parent;
  return at != nullptr;
}

Transform* Transform::Find(std::string_view path) {
  Transform* at = this;
  while (at && !path.empty()) {
    size_t end = std::min(path.find('/'), path.size());
    std::string_view name = path.substr(0, end);
    // Drops the name and its slash, if there is one: "Panel/Title" leaves "Title", which then
    // leaves nothing and ends the loop.
    path.remove_prefix(std::min(end + 1, path.size()));
    if (name == "..") {
      at = at->_parent;
    } else if (name != "." && !name.empty()) {
      auto child = std::ranges::find(at->_children, name, [](Transform* each) { return each->_object.Name(); });
      at = child == at->_children.end() ? nullptr : *child;
    }
  }
  return at;
}

const Transform* Transform::Find(std::string_view path) const { return const_cast<Transform*>(this)->Find(path); }

int Transform::SiblingIndex() const {
  const std::vector<Transform*>* siblings = Siblings();
  return siblings ? int(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void Transform::SetSiblingIndex(int index) {
  std::vector<Transform*>* siblings = Siblings();
  if (!siblings) return;
  index = std::clamp(index, 0, int(siblings->size()) - 1);
  if (index == SiblingIndex()) return;
  std::erase(*siblings, this);
  // The index counts without this transform: moving B to 2 in A B C D gives A C D, then A C B D.
  siblings->insert(siblings->begin() + index, this);
  if (_parent) _parent->_childrenRevision++;
}

void Transform::MoveLast() { SetSiblingIndex(std::numeric_limits<int>::max()); }

}  // namespace Engine
