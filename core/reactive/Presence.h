#pragma once

namespace Core {

/// A member that tells the running calls of its object when that goes in the middle of them.
class Presence {
public:
  Presence() = default;
  Presence(const Presence&) = delete;
  Presence& operator=(const Presence&) = delete;
  ~Presence() {
    for (Call* call = _latest; call; call = call->_outer) call->_hasEnded = true;
  }

  /// Stands in a method that calls others.
  class Call {
  public:
    explicit Call(Presence& presence) : _presence(presence), _outer(std::exchange(presence._latest, this)) {}
    ~Call() {
      if (!_hasEnded) _presence._latest = _outer;
    }
    Call(const Call&) = delete;
    Call& operator=(const Call&) = delete;

    /// Whether the object is gone: the method must return without touching it.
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
