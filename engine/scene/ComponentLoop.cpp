/*
 * Drives component hooks from shared lists of plain pointers. Create enters a component into the
 * per-frame lists, Refresh turns a change of activity into Enabled or Disabled and queues the
 * component for Start, and CallEach starts the waiting ones before it updates. End runs the last
 * hooks; ForgetEnded must then clear the lists before the component is deleted, since they do not
 * own it.
 */
#include "engine/scene/ComponentLoop.h"

#include "engine/base/Guard.h"
#include "engine/base/TypeName.h"
#include "engine/tasks/Frame.h"

namespace Engine {
namespace {

/// The components that get per-frame calls, in the order in which they were made.
struct Shares {
  std::vector<Component*> Updated;
  std::vector<Component*> LateUpdated;
  std::vector<Component*> NotStarted;
};

Shares& All() {
  static Shares shares;
  return shares;
}

/// Runs one hook. Its name for the log is built only when it throws: hooks run thousands of times a frame.
template <class F>
void Run(const Component& component, std::string_view hook, F&& call) {
  try {
    call();
  } catch (...) {
    // The bare throw raises the current exception again inside Guard, which works because this
    // handler is still active.
    Guard(fmt::format("{}.{}", FullName(typeid(component)), hook), [] { throw; });
  }
}

}  // namespace

LifetimeScope& ComponentLoop::Lifetimes() {
  static LifetimeScope lifetimes;
  return lifetimes;
}

void ComponentLoop::Create(Component& component) {
  // The static steps are made by the first call only; later components just join the lists.
  static FrameStep update(Phase::Components, "component updates",
                          [] { CallEach(All().Updated, "Update", &Component::Update, &Component::_hasUpdate); });
  static FrameStep lateUpdate(Phase::LateComponents, "late component updates", [] {
    CallEach(All().LateUpdated, "LateUpdate", &Component::LateUpdate, &Component::_hasLateUpdate);
  });
  All().Updated.push_back(&component);
  All().LateUpdated.push_back(&component);
  Run(component, "Created", [&] { component.Created(); });
  // Set after the hook, so a SetEnabled inside Created changes the flag without calling Enabled
  // yet.
  component._isCreated = true;
}

void ComponentLoop::Refresh(Component& component) {
  bool isActive = component._isCreated && component._isEnabled && component._object->IsActive();
  if (isActive == component._isActive) return;
  // Stored before the hook runs, so a nested Refresh from that hook compares against the new
  // state.
  component._isActive = isActive;
  if (!isActive) return Run(component, "Disabled", [&] { component.Disabled(); });
  if (!component._hasStarted) All().NotStarted.push_back(&component);
  Run(component, "Enabled", [&] { component.Enabled(); });
}

void ComponentLoop::StartNew() {
  std::vector<Component*>& waiting = All().NotStarted;
  // Components that a Start hook activates are appended behind this count and wait for the next
  // call.
  size_t count = waiting.size();
  for (size_t i = 0; i < count; i++) {
    Component& component = *waiting[i];
    // An inactive component leaves the queue unstarted, and Refresh queues it again on activation.
    // One queued twice still starts once, thanks to the exchange.
    if (!component._isActive || std::exchange(component._hasStarted, true)) continue;
    Run(component, "Start", [&] { component.Start(); });
  }
  waiting.erase(waiting.begin(), waiting.begin() + count);
}

void ComponentLoop::CallEach(std::vector<Component*>& components, std::string_view name, void (Component::*hook)(),
                             bool Component::*isOverridden) {
  // Counted before StartNew, so components made by Start hooks wait for the next round.
  size_t count = components.size();
  StartNew();
  for (size_t i = 0; i < count; i++) {
    Component& component = *components[i];
    if (component._isActive && component._hasStarted) Run(component, name, [&] { (component.*hook)(); });
  }
  // Erased only after the loop, which keeps its indices valid. An inactive component has not run
  // its hook, so its flag is still set and it stays.
  std::erase_if(components, [&](Component* component) { return !(component->*isOverridden); });
}

void ComponentLoop::End(Component& component) {
  // Marked first, so a repeated End does nothing and SetEnabled in a last hook cannot revive the
  // component. Disabled, if it was active, comes before its tasks end, and Destroyed comes last.
  if (std::exchange(component._isEnded, true)) return;
  component._isEnabled = false;
  Refresh(component);
  component.EndTasks();
  if (component._isCreated) Run(component, "Destroyed", [&] { component.Destroyed(); });
}

void ComponentLoop::ForgetEnded() {
  for (std::vector<Component*>* list : {&All().Updated, &All().LateUpdated, &All().NotStarted})
    std::erase_if(*list, [](Component* component) { return component->_isEnded; });
}

void ComponentLoop::RaiseTrigger(SceneObject& object, Component& collider, bool hasEntered) {
  // Indexed with the size read each time, because a hook may add components to the object.
  for (size_t i = 0; i < object._components.size(); i++) {
    Component& component = *object._components[i];
    if (!component._isCreated) continue;
    if (hasEntered)
      Run(component, "TriggerEntered", [&] { component.TriggerEntered(collider); });
    else
      Run(component, "TriggerLeft", [&] { component.TriggerLeft(collider); });
  }
}

}  // namespace Engine
