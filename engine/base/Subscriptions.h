#pragma once
#include "engine/base/LifetimeScope.h"

namespace Engine {

class Subscriptions;

/// The link between one handler and the event that calls it. Both ends know it, so either may be destroyed first.
class Connection {
public:
  /// The holder of a list of connections: an event or an observable value.
  class Source {
  public:
    virtual void Drop(Connection& connection) = 0;

  protected:
    ~Source() = default;
  };

  /// Two handlers are the same when receiver and method are.
  struct Identity {
    const void* Receiver = nullptr;
    std::array<unsigned char, 2 * sizeof(void*)> Method{};
    bool operator==(const Identity&) const = default;

    template <class R, class M>
    static Identity Of(R* receiver, M method) {
      static_assert(sizeof(method) <= sizeof(Method));
      Identity identity{receiver, {}};
      std::copy_n(reinterpret_cast<const unsigned char*>(&method), sizeof(method), identity.Method.begin());
      return identity;
    }
  };

  virtual ~Connection() = default;

  /// Whether the receiver is still in memory.
  bool IsAlive() const { return _alive; }
  const Identity& Id() const { return _identity; }
  /// The subscriber's class, for the log.
  virtual const std::string& Name() const = 0;

  /// Called by the source when it removes the handler, which is not called from the next raise on.
  void Cut();

protected:
  Connection(Source& source, Subscriptions& owner, Identity identity);

private:
  friend Subscriptions;
  Source* _source;
  Subscriptions* _owner;
  Identity _identity;
  bool _alive = true;
};

/// An object's event subscriptions. Declare it as a member of the object that the handlers use: its destructor
/// unsubscribes them, so no event calls into a destroyed object.
class Subscriptions : public ScopedLifetime {
public:
  Subscriptions() = default;
  ~Subscriptions();

  /// Unsubscribes everything. A raise that is already running may call a handler one last time.
  void End() override;

  /// Whether there are no subscriptions: none was made, or every source is gone.
  bool IsEmpty() const { return _connections.empty(); }

  /// For sources: the connection ends with this object.
  void Keep(std::shared_ptr<Connection> connection) { _connections.push_back(std::move(connection)); }

private:
  friend Connection;
  std::vector<std::shared_ptr<Connection>> _connections;
};

}  // namespace Engine
