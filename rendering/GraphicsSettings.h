#pragma once

/// What belongs to the picture and how finely it is drawn: first as suits the device, then as the player has chosen.
/// Whoever draws looks it up in every frame. Choices are stored under the names of these members.
struct GraphicsSettings {
  static inline bool EnableEnvironmentInstancing = true;  // plants and stones in great numbers
  static inline float RenderScale = 1;                    // share of the screen's size at which the scene is drawn
  static inline bool UseUpscaler = false;                 // a smaller picture is made larger with care
  static inline bool EnableSharpFilter = false;
  static inline bool EnableBloom = false;
  static inline bool EnableSSAO = false;
  static inline bool EnableDoF = false;
  static inline bool EnableFXAA = false;
  static inline int FPS = 0;  // 0: as many as the display shows
};
