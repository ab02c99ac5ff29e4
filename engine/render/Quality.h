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
  /// Bones that may move one vertex: 1, 2 or 4.
  static inline int SkinWeights = 4;
  /// 100: light is reckoned at corners only and without relief. 200: everything.
  static inline int ShaderDetail = 200;
};

}  // namespace Engine
