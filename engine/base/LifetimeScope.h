#pragma once

namespace Engine {

class LifetimeScope;

/// Something that has to end together with the service that it was built for, before the memory goes: a service's
/// subscriptions and its waiting routines.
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

/// Gathers every ScopedLifetime that comes to life while it is open. The service container opens one around the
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

  /// Ends what was gathered and still lives, in the order in which it came to life.
  void End();

  /// Takes over what another scope has gathered, behind its own.
  void Take(LifetimeScope& other);

private:
  friend ScopedLifetime;
  ScopedLifetime* _first = nullptr;
  ScopedLifetime* _last = nullptr;
};

}  // namespace Engine
