#pragma once
#include "engine/base/Subscriptions.h"

namespace Engine {

/// The handlers of one event, whatever its argument types. The code that needs no types is here, so it is compiled
/// once.
class HandlerList : protected Connection::Source {
public:
  HandlerList(const HandlerList&) = delete;
  HandlerList& operator=(const HandlerList&) = delete;

protected:
  using Handlers = std::vector<std::shared_ptr<Connection>>;  // a derived class may leave slots empty

  HandlerList() = default;
  ~HandlerList() { Clear(); }

  /// Adds a new handler, which the list and its owner then own together.
  void Keep(Subscriptions& owner, Connection* handler);
  /// Takes the latest handler with this identity out, if there is one.
  void Remove(const Connection::Identity& identity);
  /// Removes every handler.
  void Clear();
  std::shared_ptr<Connection> Find(const Connection::Identity& identity) const;

  /// A snapshot of the list, which stays valid and unchanged whatever happens to this object.
  std::shared_ptr<const Handlers> Now() const { return _handlers; }
  /// The list for modification (copy on write): a running raise keeps iterating over its snapshot.
  Handlers& Own();

  /// Calls visit with each handler whose receiver still lives when its turn comes.
  template <class F>
  static void Each(std::shared_ptr<const Handlers> handlers, F visit) {
    if (!handlers) return;
    for (const std::shared_ptr<Connection>& handler : *handlers)
      if (handler && handler->IsAlive()) visit(*handler);
  }
  /// The same, but if a handler throws, the exception is logged with the subscriber's class and the others still run.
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
  /// Puts a handler into the list, or returns false to reject it.
  virtual bool Insert(const std::shared_ptr<Connection>& handler);
  void Drop(Connection& handler) override;
  /// Logs the current exception, with the subscriber's class.
  static void LogFailure(std::string_view source, const Connection& handler);

  std::shared_ptr<Handlers> _handlers;
};

}  // namespace Engine
