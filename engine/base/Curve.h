#pragma once
#include "engine/base/Record.h"

namespace Engine {

/// A point of a curve with the slopes on its left and on its right.
struct CurveKey {
  float Time = 0;
  float Value = 0;
  float SlopeIn = 0;
  float SlopeOut = 0;
  RECORD(Time, Value, SlopeIn, SlopeOut)
};

/// A value over a stretch of time, smooth between its keys and constant outside them. Keys are sorted by time.
struct Curve {
  std::vector<CurveKey> Keys;

  float Evaluate(float time) const;

  /// A straight line from one value to another over [0, 1].
  static Curve Line(float from, float to);

  RECORD(Keys)
};

}  // namespace Engine
