#pragma once
#include "engine/base/Subscriptions.h"

namespace Engine {

/// A handler that takes the values of one kind of event.
template <class... A>
class Handler : public Connection {
public:
  using Function = std::function<void(const A&...)>;
  Handler(Source& source, Subscriptions& owner, Identity identity, Function call)
      : Connection(source, owner, identity), _call(std::move(call)) {}

  void Call(const A&... values) const {
    if (IsAlive()) _call(values...);
  }

private:
  Function _call;
};

/// An ordered list of handlers, copied only when it changes while somebody walks it.
template <class... A>
using HandlerList = std::shared_ptr<std::vector<std::shared_ptr<Handler<A...>>>>;

/// Something that happens. Whoever owns the event raises it; others subscribe through the Subscriptions member that
/// lies beside what their handler uses:
///
///   death.UnitDied.Subscribe(_subscriptions, this, &Hud::OnDied);
///
/// Handlers run in the order of subscription, on the list as it was when the raise began. One subscribed twice is
/// called twice. A failing handler ends the raise and reaches the one who raised.
template <class... A>
class Event : private Connection::Source {
public:
  Event() = default;
  ~Event() { Clear(); }
  Event(const Event&) = delete;
  Event& operator=(const Event&) = delete;

  template <class R, class M>
  void Subscribe(Subscriptions& owner, R* receiver, M method) {
    Add(owner, Connection::Identity::Of(receiver, method),
        [receiver, method](const A&... values) { (receiver->*method)(values...); });
  }

  /// For a handler that only its owner's end unsubscribes.
  template <class F>
  void Subscribe(Subscriptions& owner, F function) {
    Add(owner, {}, std::move(function));
  }

  /// Takes back the latest subscription of this receiver and method, if there is one.
  template <class R, class M>
  void Unsubscribe(R* receiver, M method) {
    if (!_handlers) return;
    auto identity = Connection::Identity::Of(receiver, method);
    auto found =
        std::find_if(_handlers->rbegin(), _handlers->rend(), [&](auto& handler) { return handler->Id() == identity; });
    if (found == _handlers->rend()) return;
    auto handler = *found;
    Drop(*handler);
    handler->Cut();
  }

  void Raise(const A&... values) const {
    if (!_handlers) return;
    HandlerList<A...> now = _handlers;  // a handler may change the list, or destroy the event
    for (auto& handler : *now) handler->Call(values...);
  }

  bool HasHandlers() const { return _handlers && !_handlers->empty(); }

  /// Lets go of every handler.
  void Clear() {
    if (HandlerList<A...> handlers = std::exchange(_handlers, nullptr))
      for (auto& handler : *handlers) handler->Cut();
  }

private:
  void Add(Subscriptions& owner, Connection::Identity identity, typename Handler<A...>::Function call) {
    Own().push_back(std::make_shared<Handler<A...>>(static_cast<Source&>(*this), owner, identity, std::move(call)));
    owner.Keep(_handlers->back());
  }

  void Drop(Connection& connection) override {
    std::erase_if(Own(), [&](auto& handler) { return handler.get() == &connection; });
  }

  /// The list, safe to change.
  std::vector<std::shared_ptr<Handler<A...>>>& Own() {
    if (!_handlers)
      _handlers = std::make_shared<std::vector<std::shared_ptr<Handler<A...>>>>();
    else if (_handlers.use_count() > 1)
      _handlers = std::make_shared<std::vector<std::shared_ptr<Handler<A...>>>>(*_handlers);
    return *_handlers;
  }

  HandlerList<A...> _handlers;
};

}  // namespace Engine
