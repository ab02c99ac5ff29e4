#pragma once
#include "engine/base/Color.h"
#include "engine/base/Record.h"

namespace Engine {

struct GradientKey {
  float Time = 0;
  Color Tint;

  RECORD(Time, Tint)
};

/// A colour over time, interpolated between its keys and constant outside them. White without keys.
struct Gradient {
  std::vector<GradientKey> Keys;  // sorted by time, which runs from 0 to 1

  Color Evaluate(float time) const;

  RECORD(Keys)
};

}  // namespace Engine
