#pragma once
#include "engine/assets/TextureData.h"

namespace Engine {

class DeviceTarget;

/// A picture that cameras and passes draw into. Its points live on the graphics device alone.
class RenderTexture {
public:
  enum class Format {
    Srgb,    // colours as pictures are written, for images and the screen
    Linear,  // reckoned light up to white
    Hdr,     // also light that is brighter than white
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
  std::unique_ptr<DeviceTarget> _device;  // made when it is first drawn to
};

}  // namespace Engine
