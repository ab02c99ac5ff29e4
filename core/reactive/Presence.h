#pragma once

namespace Core {

/// Lets a method detect that a callback has destroyed its object. The object has a Presence member, whose destructor
/// marks every Call in progress.
class Presence {
public:
  Presence() = default;
  Presence(const Presence&) = delete;
  Presence& operator=(const Presence&) = delete;
  ~Presence() {
    for (Call* call = _latest; call; call = call->_outer) call->_hasEnded = true;
  }

  /// A local variable of a method that invokes callbacks.
  class Call {
  public:
    explicit Call(Presence& presence) : _presence(presence), _outer(std::exchange(presence._latest, this)) {}
    ~Call() {
      if (!_hasEnded) _presence._latest = _outer;
    }
    Call(const Call&) = delete;
    Call& operator=(const Call&) = delete;

    /// Whether the object was destroyed: the method must return without touching it.
    bool HasEnded() const { return _hasEnded; }

  private:
    friend Presence;
    Presence& _presence;
    Call* _outer;
    bool _hasEnded = false;
  };

  bool IsCalling() const { return _latest; }

private:
  Call* _latest = nullptr;
};

}  // namespace Core
