#pragma once

namespace Engine {

/// Stands for one state of a mesh or picture. Things with the same revision are equal, so whoever keeps a copy of one
/// elsewhere, as on the graphics device, sees by the revision whether the copy still holds.
class Revision {
public:
  Revision() : _value(Next()) {}

  /// After each write.
  void Renew() { _value = Next(); }
  uint64_t Value() const { return _value; }

private:
  static uint64_t Next();

  uint64_t _value;
};

}  // namespace Engine
