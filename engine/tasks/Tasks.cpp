/*
 * Shares one slot between the owner's list, the handle and the task itself, which nulls the slot
 * when it ends.
 */
#include "engine/tasks/Tasks.h"

namespace Engine {

TaskHandle Tasks::Keep(Detail::Routine& routine) {
  auto place = std::make_shared<Detail::Routine*>(&routine);
  routine.Release(place);
  if (_rejectsNew) {
    routine.Stop();
  } else {
    // Slots of ended tasks stay in the list until the next task is kept.
    std::erase_if(_running, [](auto& other) { return !*other; });
    _running.push_back(place);
  }
  return TaskHandle(place);
}

void Tasks::StopAll() {
  // The list is emptied first, since a task may start others here while it unwinds, and Keep
  // changes _running.
  for (auto& place : std::exchange(_running, {}))
    if (*place) (*place)->Stop();
}

void Tasks::StopAllAndRejectNew() {
  _rejectsNew = true;
  StopAll();
}

}  // namespace Engine
