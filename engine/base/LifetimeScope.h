#pragma once

namespace Engine {

class LifetimeScope;

/// Something that must end when the service that it was built for is disposed, before that is destroyed: a service's
/// subscriptions and its suspended coroutines.
class ScopedLifetime {
public:
  ScopedLifetime(const ScopedLifetime&) = delete;
  ScopedLifetime& operator=(const ScopedLifetime&) = delete;

  virtual void End() = 0;

protected:
  ScopedLifetime();
  ~ScopedLifetime();

private:
  friend LifetimeScope;
  void Enter(LifetimeScope& scope);
  void Leave();

  LifetimeScope* _scope = nullptr;
  ScopedLifetime* _previous = nullptr;
  ScopedLifetime* _next = nullptr;
};

/// Collects every ScopedLifetime that is constructed while it is open. The service container opens one around the
/// building of each service, which is why services need not end their subscriptions by hand.
class LifetimeScope {
public:
  LifetimeScope() = default;
  ~LifetimeScope();
  LifetimeScope(const LifetimeScope&) = delete;
  LifetimeScope& operator=(const LifetimeScope&) = delete;

  /// Keeps the scope open until the end of the block.
  class Opened {
  public:
    explicit Opened(LifetimeScope& scope);
    ~Opened();
    Opened(const Opened&) = delete;
    Opened& operator=(const Opened&) = delete;

  private:
    LifetimeScope* _outer;
  };

  /// Ends what was collected and still exists, in the order of construction.
  void End();

  /// Takes over what another scope has collected, appending it to its own.
  void Take(LifetimeScope& other);

private:
  friend ScopedLifetime;
  ScopedLifetime* _first = nullptr;
  ScopedLifetime* _last = nullptr;
};

}  // namespace Engine
