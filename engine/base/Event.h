#pragma once
#include "engine/base/Guard.h"
#include "engine/base/Subscriptions.h"
#include "engine/base/TypeName.h"

namespace Engine {

/// A handler that takes the values of one kind of event.
template <class... A>
class Handler : public Connection {
public:
  void Call(const A&... values) {
    if (IsAlive()) Run(values...);
  }

  /// The class that listens, for the log.
  virtual const std::string& Name() const = 0;

protected:
  using Connection::Connection;

private:
  virtual void Run(const A&... values) = 0;
};

/// The side of an event that others see: a place to subscribe.
///
///   death.UnitDied.Subscribe(_subscriptions, this, &Hud::OnDied);
///
/// The Subscriptions member lies beside what the handler uses and ends the subscription with it. Receiver and method
/// together are the handler's identity.
template <class... A>
class Subscribable : private Connection::Source {
public:
  Subscribable(const Subscribable&) = delete;
  Subscribable& operator=(const Subscribable&) = delete;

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
    auto handler = Find(Connection::Identity::Of(receiver, method));
    if (!handler) return;
    Drop(*handler);
    handler->Cut();
  }

protected:
  using HandlerPointer = std::shared_ptr<Handler<A...>>;
  using Handlers = std::vector<HandlerPointer>;  // a derived class may leave places empty

  Subscribable() = default;
  ~Subscribable() { Clear(); }

  /// Calls the handlers that stood in the list when the call began. They may change it, or destroy this object.
  void Call(const A&... values) const {
    if (!_handlers) return;
    std::shared_ptr<Handlers> now = _handlers;
    for (const HandlerPointer& handler : *now)
      if (handler) handler->Call(values...);
  }

  /// The same where the engine calls the game: a failing handler is logged and keeps no other from running.
  void CallGuarded(std::string_view source, const A&... values) const {
    if (!_handlers) return;
    std::shared_ptr<Handlers> now = _handlers;
    for (const HandlerPointer& handler : *now) {
      try {
        if (handler) handler->Call(values...);
      } catch (...) {
        Guard(fmt::format("{} in {}", source, handler->Name()), [] { throw; });
      }
    }
  }

  /// Lets go of every handler.
  void Clear() {
    if (std::shared_ptr<Handlers> handlers = std::exchange(_handlers, nullptr))
      for (const HandlerPointer& handler : *handlers)
        if (handler) handler->Cut();
  }

  HandlerPointer Find(const Connection::Identity& identity) const {
    if (!_handlers) return nullptr;
    auto found = std::find_if(_handlers->rbegin(), _handlers->rend(),
                              [&](const HandlerPointer& handler) { return handler && handler->Id() == identity; });
    return found == _handlers->rend() ? nullptr : *found;
  }

  /// The list, safe to change: a call that walks it keeps the one that it began with.
  Handlers& Own() {
    if (!_handlers)
      _handlers = std::make_shared<Handlers>();
    else if (_handlers.use_count() > 1)
      _handlers = std::make_shared<Handlers>(*_handlers);
    return *_handlers;
  }

private:
  /// Puts a handler into the list, or says that it is not wanted.
  virtual bool Insert(const HandlerPointer& handler) {
    Own().push_back(handler);
    return true;
  }

  void Drop(Connection& connection) override {
    std::erase_if(Own(), [&](const HandlerPointer& handler) { return handler.get() == &connection; });
  }

  template <class TListener, class F>
  class HandlerOf final : public Handler<A...> {
  public:
    HandlerOf(Subscribable& source, Subscriptions& owner, Connection::Identity identity, F function)
        : Handler<A...>(source, owner, identity), _function(std::move(function)) {}
    const std::string& Name() const override { return FullName<TListener>(); }

  private:
    void Run(const A&... values) override { _function(values...); }

    F _function;
  };

  template <class TListener, class F>
  void Add(Subscriptions& owner, Connection::Identity identity, F function) {
    auto handler = std::make_shared<HandlerOf<TListener, F>>(*this, owner, identity, std::move(function));
    if (Insert(handler)) owner.Keep(handler);
  }

  std::shared_ptr<Handlers> _handlers;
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
  void RaiseGuarded(std::string_view source, const A&... values) const { this->CallGuarded(source, values...); }

  /// Lets go of every handler.
  using Subscribable<A...>::Clear;
};

}  // namespace Engine
