#pragma once

namespace Engine {

enum class ShadowQuality { Off, Hard, All };
enum class AnisotropicFiltering { Off, On, ForcedOn };

/// The renderer's quality settings. Changes apply from the next frame.
struct Quality {
  /// Lights computed per pixel. The next few are computed per vertex.
  static inline int PixelLightCount = 2;
  static inline ShadowQuality Shadows = ShadowQuality::Hard;
  static inline AnisotropicFiltering Anisotropy = AnisotropicFiltering::On;
  /// Bone influences per vertex; the shaders support 1, 2 or 4.
  static inline int SkinWeights = 2;
  static uint8_t BonesPerVertex() { return SkinWeights < 2 ? 1 : SkinWeights < 4 ? 2 : 4; }
  /// 100: vertex lighting only. 200: full shading.
  static inline int ShaderDetail = 200;
  /// Whether cameras without a post-processing chain apply FXAA.
  static inline bool Antialiasing = true;
};

}  // namespace Engine
