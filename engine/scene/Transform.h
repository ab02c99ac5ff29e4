#pragma once
#include "engine/base/Math.h"
#include "engine/scene/Handle.h"

namespace Engine {

class SceneObject;
class Transform;

/// What is preserved when an object is reparented: its world pose or its local pose.
enum class Keep { World, Local };

/// Is notified when an object moves or changes its layer. A move is reported only once until the world pose is read
/// again.
class TransformFollower {
public:
  TransformFollower(const TransformFollower&) = delete;
  TransformFollower& operator=(const TransformFollower&) = delete;

protected:
  TransformFollower() = default;
  ~TransformFollower() { Leave(); }

  void Follow(Transform& transform);
  void Leave();

private:
  friend Transform;
  virtual void HasMoved() = 0;

  Transform* _followed = nullptr;
  TransformFollower* _next = nullptr;
};

/// A scene object's place in the hierarchy and its pose. Every object has one.
class Transform : public Mortal {
public:
  SceneObject& GetObject() { return _object; }
  const SceneObject& GetObject() const { return _object; }

  // The pose. Names without "Local" are in world space.
  Vector3 Position() const { return Refreshed()._worldPosition; }
  Quaternion Rotation() const { return Refreshed()._worldRotation; }
  Vector3 Scale() const { return Refreshed()._worldScale; }
  void SetPosition(Vector3 position);
  void SetRotation(Quaternion rotation);
  void SetPose(Vector3 position, Quaternion rotation);

  Vector3 LocalPosition() const { return _localPosition; }
  Quaternion LocalRotation() const { return _localRotation; }
  Vector3 LocalScale() const { return _localScale; }
  void SetLocalPosition(Vector3 position);
  void SetLocalRotation(Quaternion rotation);
  void SetLocalScale(Vector3 scale);
  void SetLocalPose(Vector3 position, Quaternion rotation);

  Vector3 Forward() const { return Rotation() * Engine::Forward; }
  Vector3 Up() const { return Rotation() * Engine::Up; }
  Vector3 Right() const { return Rotation() * Engine::Right; }
  /// Turns the object so that it looks along a vector of any length. Zero leaves it as it is.
  void SetForward(Vector3 forward);

  /// From this object's space to the world's.
  Matrix4 ToWorld() const;
  Vector3 PointToWorld(Vector3 local) const;
  Vector3 PointToLocal(Vector3 world) const;
  Vector3 DirectionToLocal(Vector3 world) const { return glm::inverse(Rotation()) * world; }

  /// Changes whenever the world pose does, so that other code can cheaply detect a move.
  uint32_t Revision() const { return Refreshed()._revision; }

  // The hierarchy. An object without a parent is a root of its scene.
  Transform* Parent() { return _parent; }
  const Transform* Parent() const { return _parent; }
  void SetParent(Transform* parent, Keep keep = Keep::World);
  Transform& Root();
  const Transform& Root() const;
  /// Whether this object lies somewhere below another one, or is that one.
  bool IsIn(const Transform& other) const;

  std::span<Transform* const> Children() { return _children; }
  std::span<const Transform* const> Children() const { return {_children.data(), _children.size()}; }
  /// The transform at a path of names, "Panel/Title" or "../Icon", or null.
  Transform* Find(std::string_view path);
  const Transform* Find(std::string_view path) const;
  /// Changes whenever a child is added, removed or reordered.
  uint32_t ChildrenRevision() const { return _childrenRevision; }

  /// The index among the children of the parent, or among the objects at the top of the scene.
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void MoveFirst() { SetSiblingIndex(0); }
  void MoveLast();

private:
  friend SceneObject;
  friend TransformFollower;
  friend class Scenes;
  friend class TreeCopy;
  friend class TreeReader;
  explicit Transform(SceneObject& object) : _object(object) {}

  /// The list that holds it and its siblings; null for the root of a template.
  std::vector<Transform*>* Siblings() const;
  void MoveBelow(Transform* parent, Keep keep);
  void Attach(Transform* parent);
  void Detach();
  void Moved();
  void TellFollowers();
  const Transform& Refreshed() const;

  SceneObject& _object;
  Transform* _parent = nullptr;
  std::vector<Transform*> _children;
  uint32_t _childrenRevision = 0;
  TransformFollower* _followers = nullptr;

  Vector3 _localPosition{0};
  Quaternion _localRotation{1, 0, 0, 0};
  Vector3 _localScale{1};

  // The world pose is computed lazily and cached. If a transform is up to date, so is its parent.
  mutable Vector3 _worldPosition{0};
  mutable Quaternion _worldRotation{1, 0, 0, 0};
  mutable Vector3 _worldScale{1};
  mutable uint32_t _revision = 0;
  mutable bool _isFresh = false;
};

}  // namespace Engine
