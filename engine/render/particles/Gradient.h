#pragma once
#include "engine/base/Color.h"
#include "engine/base/Record.h"

namespace Engine {

struct GradientKey {
  float Time = 0;
  Color Tint;

  RECORD(Time, Tint)
};

/// A colour over a stretch of time, blended between its keys and constant outside them. Without keys it is white.
struct Gradient {
  std::vector<GradientKey> Keys;  // in order of time, which runs from 0 to 1

  Color Evaluate(float time) const;

  RECORD(Keys)
};

}  // namespace Engine
