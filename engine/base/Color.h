#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// A colour as it is written in content: channels from 0 to 1, not premultiplied.
struct Color {
  float R = 1, G = 1, B = 1, A = 1;

  Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }
  Vector4 ToVector() const { return {R, G, B, A}; }
  static Color FromVector(Vector4 v) { return {v.x, v.y, v.z, v.w}; }

  /// The text form in documents. Parse throws when the text is not a colour; see ParseColor for the forms.
  static Color Parse(std::string_view text);
  std::string ToString() const;
  bool operator==(const Color&) const = default;
};

Color operator*(const Color& a, const Color& b);
Color Lerp(const Color& from, const Color& to, float share);

/// Reads #RGB, #RGBA, #RRGGBB, #RRGGBBAA or a colour's name. Anything else is transparent black.
Color ParseColor(std::string_view text);

}  // namespace Engine
