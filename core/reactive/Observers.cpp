/*
 * Blanks a dropped handler's slot rather than erasing it, so the other handlers keep their
 * positions and the indices in _free stay right.
 */
#include "core/reactive/Observers.h"

namespace Core {

void ObserverPlaces::Insert(Handlers& handlers, const std::shared_ptr<Connection>& handler) {
  if (_free.empty()) {
    handlers.push_back(handler);
  } else {
    handlers[_free.back()] = handler;
    _free.pop_back();
  }
}

void ObserverPlaces::Drop(Handlers& handlers, Connection& handler) {
  for (size_t place = 0; place < handlers.size(); place++) {
    if (handlers[place].get() != &handler) continue;
    handlers[place] = nullptr;
    _free.push_back(place);
  }
  // With two slots, dropping both leaves 2 of 2 free, and both lists restart empty.
  if (_free.size() < handlers.size()) return;
  handlers.clear();
  _free.clear();
}

}  // namespace Core
