#pragma once

namespace Engine {

/// Identifies one state of a mesh or texture. Objects with the same revision are equal, so a cache, such as a copy on
/// the GPU, can tell by the revision whether it is still valid.
class Revision {
public:
  Revision() : _value(Next()) {}

  /// Call after each write.
  void Renew() { _value = Next(); }
  uint64_t Value() const { return _value; }

private:
  static uint64_t Next();

  uint64_t _value;
};

}  // namespace Engine
