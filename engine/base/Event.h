#pragma once
#include "engine/base/HandlerList.h"
#include "engine/base/TypeName.h"

namespace Engine {

/// The side of an event that others see: a place to subscribe.
///
///   death.UnitDied.Subscribe(_subscriptions, this, &Hud::OnDied);
///
/// The Subscriptions member lies beside what the handler uses and ends the subscription with it. Receiver and method
/// together are the handler's identity.
template <class... A>
class Subscribable : protected HandlerList {
public:
  template <class R, class M>
  void Subscribe(Subscriptions& owner, R* receiver, M method) {
    Add<R>(owner, Connection::Identity::Of(receiver, method),
           [receiver, method](const A&... values) { (receiver->*method)(values...); });
  }

  /// For a handler that only its owner's end unsubscribes.
  template <class F>
  void Subscribe(Subscriptions& owner, F function) {
    Add<F>(owner, {}, std::move(function));
  }

  /// Takes back the latest subscription of this receiver and method, if there is one.
  template <class R, class M>
  void Unsubscribe(R* receiver, M method) {
    Remove(Connection::Identity::Of(receiver, method));
  }

protected:
  /// Calls the handlers that stood in the list when the call began. They may change it, or destroy this object.
  void Call(const A&... values) const {
    Each(Now(), [&](Connection& handler) { static_cast<Handler&>(handler).Run(values...); });
  }

  /// The same where the engine calls the game: a failing handler is logged and keeps no other from running.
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

/// Something that happens. Its owner raises it; everybody may subscribe.
///
/// Handlers run in the order of subscription, on the list as it was when the raise began. One subscribed twice is
/// called twice. A failing handler ends the raise and reaches the one who raised.
template <class... A>
class Event : public Subscribable<A...> {
public:
  void Raise(const A&... values) const { this->Call(values...); }

  /// For events of the engine, such as a frame or a click: a failing handler is logged and keeps no other from running.
  void RaiseGuarded(std::string_view source, const A&... values) const {
    this->CallGuarded(this->Now(), source, values...);
  }

  /// Lets go of every handler.
  using HandlerList::Clear;
};

}  // namespace Engine
