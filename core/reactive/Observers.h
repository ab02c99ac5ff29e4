#pragma once
#include "engine/base/Event.h"

namespace Core {

/// The places of observers in their list. One that leaves frees its place, and the next new one takes the place freed
/// last: the order of calls is the order of places.
class ObserverPlaces {
public:
  using Handlers = std::vector<std::shared_ptr<Connection>>;

  void Insert(Handlers& handlers, const std::shared_ptr<Connection>& handler);
  void Drop(Handlers& handlers, Connection& handler);

private:
  std::vector<size_t> _free;
};

/// Who follows an observable value or list. Each handler is held once, however often it subscribes.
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
