#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// A SIMD vector of four floats, for the few places that process thousands of vectors each frame. It supports the
/// arithmetic operators, also with a scalar on one side.
using Lanes [[gnu::vector_size(16)]] = float;

inline Lanes ToLanes(const Vector4& vector) { return std::bit_cast<Lanes>(vector); }
inline Lanes ToLanes(Vector3 vector) { return Lanes{vector.x, vector.y, vector.z, 0}; }
inline Vector4 ToVector(Lanes lanes) { return {lanes[0], lanes[1], lanes[2], lanes[3]}; }

}  // namespace Engine
