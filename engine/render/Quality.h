#pragma once

namespace Engine {

enum class ShadowQuality { Off, Hard, All };
enum class AnisotropicFiltering { Off, On, ForcedOn };

/// How much drawing may cost on this device. Changes hold from the next frame on.
struct Quality {
  /// Lights reckoned for every point of a surface. The next few are reckoned for its corners only.
  static inline int PixelLightCount = 2;
  static inline ShadowQuality Shadows = ShadowQuality::Hard;
  static inline AnisotropicFiltering Anisotropy = AnisotropicFiltering::On;
  /// How many bones may move one vertex; the device takes 1, 2 or 4.
  static inline int SkinWeights = 2;
  static uint8_t BonesPerVertex() { return SkinWeights < 2 ? 1 : SkinWeights < 4 ? 2 : 4; }
  /// 100: light is reckoned at corners only. 200: everything.
  static inline int ShaderDetail = 200;
  /// Whether the steps along edges are smoothed in the finished picture.
  static inline bool Antialiasing = true;
};

}  // namespace Engine
