/*
 * Holds a render target's description; constructing one creates no GPU object yet.
 */
#include "engine/render/RenderTexture.h"

#include "engine/render/device/DeviceTextures.h"

namespace Engine {

// A width or height below 1 becomes 1.
RenderTexture::RenderTexture(int width, int height, Format format, Depth depth)
    : _width(std::max(width, 1)), _height(std::max(height, 1)), _format(format), _depth(depth) {}

// Defined here because `DeviceTarget` is incomplete in the header, and `unique_ptr` needs the full
// type to delete it.
RenderTexture::~RenderTexture() = default;

}  // namespace Engine
