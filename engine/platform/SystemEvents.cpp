/*
 * Holds one event per kind of input, created at its first use, so static objects elsewhere can
 * subscribe during start-up.
 */
#include "engine/platform/SystemEvents.h"

namespace Engine {

Event<TouchEvent>& SystemEvents::Touched() {
  static Event<TouchEvent> event;
  return event;
}

Event<KeyEvent>& SystemEvents::KeyChanged() {
  static Event<KeyEvent> event;
  return event;
}

Event<std::string>& SystemEvents::TextWritten() {
  static Event<std::string> event;
  return event;
}

}  // namespace Engine
