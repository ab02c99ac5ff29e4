#pragma once
#include "engine/scene/TemplatePart.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Tasks.h"

namespace Engine {

/// A component of a scene object. The game derives from it and overrides the hooks that it needs:
///
///   class Rotor : public Component {
///   public:
///     float Speed = 90;
///     RECORD(Speed)                    // what a template can set, see Template.h
///   private:
///     void Update() override;
///   };
///
/// A component is made without an object and gets its fields before Created: do the work there, not in the constructor.
class Component : public Mortal {
public:
  virtual ~Component();

  SceneObject& GetObject() { return *_object; }
  const SceneObject& GetObject() const { return *_object; }
  Transform& GetTransform();
  const Transform& GetTransform() const;

  /// The component's own flag. Only an enabled component of an active object is updated.
  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool enabled);
  /// Whether it is enabled and its object is active.
  bool IsActive() const { return _isActive; }

  /// Removes only this component from its object, at the end of the frame.
  void Destroy();

  /// Tasks that end when the object becomes inactive or is destroyed. They do not start again by themselves, and a task
  /// given while the object is inactive ends at its first wait.
  Tasks& TasksWhileActive();
  /// Tasks that end only with the object.
  Tasks& TasksWhileAlive();

  /// A component class has members beside those that its RECORD lists.
  static constexpr bool HasOtherMembers = true;

protected:
  Component();

  /// Once, when the object and all objects made together with it are complete: pose, parent, fields, references. Also
  /// for an inactive object.
  virtual void Created() {}
  /// Each time the component becomes active, and each time it no longer is.
  virtual void Enabled() {}
  virtual void Disabled() {}
  /// Once, before the first update.
  virtual void Start() {}
  /// Once a frame while active, in the order in which the components were made.
  virtual void Update();
  /// Once a frame while active, after all updates, tasks and animations.
  virtual void LateUpdate();
  /// Each time the object is reparented.
  virtual void ParentChanged([[maybe_unused]] Keep keep) {}
  /// Once, at the end of the frame in which the object was destroyed.
  virtual void Destroyed() {}

  /// A collider has entered or left a trigger of this object.
  virtual void TriggerEntered([[maybe_unused]] Component& collider) {}
  virtual void TriggerLeft([[maybe_unused]] Component& collider) {}

private:
  friend SceneObject;
  friend Transform;
  friend class ComponentLoop;
  friend class Ending;
  friend class TreeCopy;
  struct Routines;
  Routines& GetRoutines();
  void RefreshTasks();
  void EndTasks();

  SceneObject* _object = nullptr;
  std::unique_ptr<Routines> _routines;
  bool _isEnabled = true;
  bool _isCreated = false;
  bool _isActive = false;
  bool _hasStarted = false;
  bool _isEnded = false;
  bool _hasUpdate = true;
  bool _hasLateUpdate = true;
};

}  // namespace Engine
