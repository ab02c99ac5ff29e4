#pragma once
#include "engine/assets/TextureData.h"

namespace Engine {

class DeviceTarget;

/// A render target for cameras and passes. Its pixels exist only on the GPU.
class RenderTexture {
public:
  enum class Format {
    Srgb,    // 8-bit sRGB values, read and written unconverted: for UI images and the screen
    Linear,  // linear values up to 1; the GPU stores them sRGB-encoded in 8 bits
    Hdr,     // linear values that may exceed 1
  };
  enum class Depth { None, TestOnly, Readable };

  RenderTexture(int width, int height, Format format = Format::Srgb, Depth depth = Depth::TestOnly);
  ~RenderTexture();
  RenderTexture(const RenderTexture&) = delete;
  RenderTexture& operator=(const RenderTexture&) = delete;

  int Width() const { return _width; }
  int Height() const { return _height; }
  Format ColorFormat() const { return _format; }
  Depth DepthKind() const { return _depth; }

private:
  friend class DeviceTextures;
  int _width;
  int _height;
  Format _format;
  Depth _depth;
  std::unique_ptr<DeviceTarget> _device;  // created when it is first rendered to
};

}  // namespace Engine
