#pragma once
#include "engine/base/Subscriptions.h"

namespace Engine {

/// The handlers of one event, whatever it tells them. All that needs no type stands here, and is compiled once.
class HandlerList : protected Connection::Source {
public:
  HandlerList(const HandlerList&) = delete;
  HandlerList& operator=(const HandlerList&) = delete;

protected:
  using Handlers = std::vector<std::shared_ptr<Connection>>;  // a derived class may leave places empty

  HandlerList() = default;
  ~HandlerList() { Clear(); }

  /// Puts a new handler into the list, and gives it to the list and to its owner.
  void Keep(Subscriptions& owner, Connection* handler);
  /// Takes the latest handler with this identity out, if there is one.
  void Remove(const Connection::Identity& identity);
  /// Lets go of every handler.
  void Clear();
  std::shared_ptr<Connection> Find(const Connection::Identity& identity) const;

  /// The list as it is now. It stays so, whatever happens to this object.
  std::shared_ptr<const Handlers> Now() const { return _handlers; }
  /// The list, safe to change: a call that walks it keeps the one that it began with.
  Handlers& Own();

  /// Calls visit with each handler whose receiver still lives when its turn comes.
  template <class F>
  static void Each(std::shared_ptr<const Handlers> handlers, F visit) {
    if (!handlers) return;
    for (const std::shared_ptr<Connection>& handler : *handlers)
      if (handler && handler->IsAlive()) visit(*handler);
  }
  /// The same, and a failing handler is logged with its class and keeps no other from running.
  template <class F>
  static void EachGuarded(std::shared_ptr<const Handlers> handlers, std::string_view source, F visit) {
    Each(std::move(handlers), [&](Connection& handler) {
      try {
        visit(handler);
      } catch (...) {
        LogFailure(source, handler);
      }
    });
  }

private:
  /// Puts a handler into the list, or says that it is not wanted.
  virtual bool Insert(const std::shared_ptr<Connection>& handler);
  void Drop(Connection& handler) override;
  /// Logs the failure that is being handled, with the class that listened.
  static void LogFailure(std::string_view source, const Connection& handler);

  std::shared_ptr<Handlers> _handlers;
};

}  // namespace Engine
