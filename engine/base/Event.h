#pragma once
#include "engine/base/HandlerList.h"
#include "engine/base/TypeName.h"

namespace Engine {

/// The side of an event that others see: a place to subscribe.
///
///   death.UnitDied.Subscribe(_subscriptions, this, &Hud::OnDied);
///
/// The Subscriptions object is a member of the object that the handler uses, and unsubscribes when that is destroyed.
/// Receiver and method together are the handler's identity.
template <class... A>
class Subscribable : protected HandlerList {
public:
  template <class R, class M>
  void Subscribe(Subscriptions& owner, R* receiver, M method) {
    Add<R>(owner, Connection::Identity::Of(receiver, method),
           [receiver, method](const A&... values) { (receiver->*method)(values...); });
  }

  /// For a callback that cannot be unsubscribed singly: it ends with its owner.
  template <class F>
  void Subscribe(Subscriptions& owner, F function) {
    Add<F>(owner, {}, std::move(function));
  }

  /// Removes the latest subscription of this receiver and method, if there is one.
  template <class R, class M>
  void Unsubscribe(R* receiver, M method) {
    Remove(Connection::Identity::Of(receiver, method));
  }

protected:
  /// Calls the handlers that were in the list when the call began. They may change it, or destroy this object.
  void Call(const A&... values) const {
    Each(Now(), [&](Connection& handler) { static_cast<Handler&>(handler).Run(values...); });
  }

  /// The same where the engine calls the game: if a handler throws, the exception is logged and the others still run.
  static void CallGuarded(std::shared_ptr<const Handlers> handlers, std::string_view source, const A&... values) {
    EachGuarded(std::move(handlers), source,
                [&](Connection& handler) { static_cast<Handler&>(handler).Run(values...); });
  }

private:
  class Handler : public Connection {
  public:
    using Connection::Connection;
    virtual void Run(const A&... values) = 0;
  };

  template <class TListener, class F>
  class HandlerOf final : public Handler {
  public:
    HandlerOf(HandlerList& source, Subscriptions& owner, Connection::Identity identity, F function)
        : Handler(source, owner, identity), _function(std::move(function)) {}
    const std::string& Name() const override { return FullName<TListener>(); }
    void Run(const A&... values) override { _function(values...); }

  private:
    F _function;
  };

  template <class TListener, class F>
  void Add(Subscriptions& owner, Connection::Identity identity, F function) {
    Keep(owner, new HandlerOf<TListener, F>(*this, owner, identity, std::move(function)));
  }
};

/// An event. Its owner raises it; anyone may subscribe.
///
/// Handlers run in the order of subscription, on the list as it was when the raise began. One subscribed twice is
/// called twice. If a handler throws, the rest are skipped and the exception reaches the caller of Raise.
template <class... A>
class Event : public Subscribable<A...> {
public:
  void Raise(const A&... values) const { this->Call(values...); }

  /// For events of the engine, such as a frame or a click: if a handler throws, the exception is logged and the others
  /// still run.
  void RaiseGuarded(std::string_view source, const A&... values) const {
    this->CallGuarded(this->Now(), source, values...);
  }

  /// Removes every handler.
  using HandlerList::Clear;
};

}  // namespace Engine
