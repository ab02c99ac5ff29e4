#pragma once

/// The current graphics options: the device's level with the player's overrides applied. Rendering code reads them
/// every frame. Overrides are stored under the names of these members.
struct GraphicsSettings {
  static inline bool EnableEnvironmentInstancing = true;  // instanced plants and stones
  static inline float RenderScale = 1;                    // scene resolution as a fraction of the screen's
  static inline bool UseUpscaler = false;                 // Lanczos instead of bilinear upscaling
  static inline bool EnableSharpFilter = false;
  static inline bool EnableBloom = false;
  static inline bool EnableSSAO = false;
  static inline bool EnableDoF = false;
  static inline bool EnableFXAA = false;
  static inline int FPS = 0;  // 0: the display's refresh rate
};
