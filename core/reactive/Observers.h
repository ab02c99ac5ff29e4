#pragma once
#include "engine/base/Event.h"

namespace Core {

/// The slots of an observer list. Unsubscribing frees a slot, and the next subscriber takes the slot freed last.
/// Observers are called in slot order.
class ObserverPlaces {
public:
  using Handlers = std::vector<std::shared_ptr<Connection>>;

  void Insert(Handlers& handlers, const std::shared_ptr<Connection>& handler);
  void Drop(Handlers& handlers, Connection& handler);

private:
  std::vector<size_t> _free;
};

/// The subscribers of an observable value or list. Each handler is held once, however often it subscribes.
template <class... A>
class Observers : public Subscribable<A...> {
public:
  void Notify(const A&... values) const { this->Call(values...); }

private:
  bool Insert(const std::shared_ptr<Connection>& handler) override {
    if (handler->Id().Receiver && this->Find(handler->Id())) return false;
    _places.Insert(this->Own(), handler);
    return true;
  }
  void Drop(Connection& handler) override { _places.Drop(this->Own(), handler); }

  ObserverPlaces _places;
};

}  // namespace Core
