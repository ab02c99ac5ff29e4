#pragma once
#include "engine/base/Event.h"

namespace Core {

/// Who follows an observable value or list. Each handler is held once, however often it subscribes.
///
/// A handler that leaves frees its place, and the next new one takes the place freed last: the order of calls is the
/// order of places.
template <class... A>
class Observers : public Subscribable<A...> {
public:
  void Notify(const A&... values) const { this->Call(values...); }

private:
  using typename Subscribable<A...>::HandlerPointer;

  bool Insert(const HandlerPointer& handler) override {
    if (handler->Id().Receiver && this->Find(handler->Id())) return false;
    auto& handlers = this->Own();
    if (_free.empty()) {
      handlers.push_back(handler);
    } else {
      handlers[_free.back()] = handler;
      _free.pop_back();
    }
    return true;
  }

  void Drop(Connection& connection) override {
    auto& handlers = this->Own();
    for (size_t place = 0; place < handlers.size(); place++) {
      if (handlers[place].get() != &connection) continue;
      handlers[place] = nullptr;
      _free.push_back(place);
    }
    if (_free.size() < handlers.size()) return;
    handlers.clear();
    _free.clear();
  }

  std::vector<size_t> _free;
};

}  // namespace Core
