#pragma once

namespace Engine {

/// A hash of a layout's inputs: while it stays the same, the layout need not be recomputed.
class Fingerprint {
public:
  void Add(uint64_t value) { _value = (_value ^ value) * 1099511628211u ^ _value >> 29; }
  void Add(float value) { Add(uint64_t(std::bit_cast<uint32_t>(value))); }
  void Add(Vector2 value) {
    Add(value.x);
    Add(value.y);
  }
  uint64_t Value() const { return _value; }

private:
  uint64_t _value = 14695981039346656037u;
};

}  // namespace Engine
