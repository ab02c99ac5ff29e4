#include "engine/scene/Component.h"

#include "engine/scene/ComponentLoop.h"
#include "engine/scene/Ending.h"

namespace Engine {

/// The tasks that a component runs. Most components never have one.
struct Component::Routines {
  Tasks WhileActive;
  Tasks WhileAlive;
};

Component::Component() = default;
Component::~Component() = default;

Transform& Component::GetTransform() { return _object->GetTransform(); }
const Transform& Component::GetTransform() const { return _object->GetTransform(); }

void Component::SetEnabled(bool enabled) {
  if (_isEnded) return;
  _isEnabled = enabled;
  ComponentLoop::Refresh(*this);
}

void Component::Destroy() { Ending::Add(*this); }

Component::Routines& Component::GetRoutines() {
  if (!_routines) {
    LifetimeScope::Opened own(ComponentLoop::Lifetimes());
    _routines = std::make_unique<Routines>();
    RefreshTasks();
  }
  return *_routines;
}

Tasks& Component::TasksWhileActive() { return GetRoutines().WhileActive; }
Tasks& Component::TasksWhileAlive() { return GetRoutines().WhileAlive; }

void Component::RefreshTasks() {
  if (!_routines) return;
  if (_object->IsActive() && !_isEnded)
    _routines->WhileActive.AcceptNew();
  else
    _routines->WhileActive.StopAllAndRejectNew();
}

void Component::EndTasks() {
  if (!_routines) return;
  _routines->WhileActive.StopAllAndRejectNew();
  _routines->WhileAlive.StopAllAndRejectNew();
}

// A component that does not override these needs no updates: the loop drops it after the first call.
void Component::Update() { _hasUpdate = false; }
void Component::LateUpdate() { _hasLateUpdate = false; }

}  // namespace Engine
