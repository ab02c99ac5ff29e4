/*
 * Interpolates between the two keys around a time with a cubic Hermite polynomial, whose slopes
 * are scaled by the distance between the keys.
 */
#include "engine/base/Curve.h"

#include "engine/base/Describe.h"

namespace Engine {

float Curve::Evaluate(float time) const {
  if (Keys.empty()) return 0;
  auto next = std::find_if(Keys.begin(), Keys.end(), [&](const CurveKey& key) { return key.Time > time; });
  if (next == Keys.begin()) return Keys.front().Value;
  if (next == Keys.end()) return Keys.back().Value;

  // The search wants a strictly later key, so span is positive even where two keys share a time.
  const CurveKey &a = next[-1], &b = *next;
  float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
  return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeOut + (3 * t2 - 2 * t3) * b.Value +
         (t3 - t2) * span * b.SlopeIn;
}

Curve Curve::Line(float from, float to) { return {{{0, from, 0, to - from}, {1, to, to - from, 0}}}; }

DESCRIBE(CurveKey)
DESCRIBE(Curve)

}  // namespace Engine
