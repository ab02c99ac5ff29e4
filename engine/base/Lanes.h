#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// Four numbers that the processor reckons with in one step: for the few places where thousands of vectors pass each
/// frame. They take the operators of numbers, also with a single number on one side.
using Lanes [[gnu::vector_size(16)]] = float;

inline Lanes ToLanes(const Vector4& vector) { return std::bit_cast<Lanes>(vector); }
inline Lanes ToLanes(Vector3 vector) { return Lanes{vector.x, vector.y, vector.z, 0}; }
inline Vector4 ToVector(Lanes lanes) { return {lanes[0], lanes[1], lanes[2], lanes[3]}; }

}  // namespace Engine
