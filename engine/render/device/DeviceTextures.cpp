/*
 * Keeps textures and render targets on the GPU and binds them for shaders. Bind finds or refreshes
 * the cached copy of a texture and pairs it with a shared sampler, so filtering and wrapping come
 * from the sampler rather than the texture. Render targets get their framebuffer on the first
 * DrawInto, which also records the viewport size that Bind compares with. DrawInto must therefore
 * come before the Bind calls of a pass. BeginFrame advances the frame number by which unused cache
 * entries age.
 */
#include "engine/render/device/DeviceTextures.h"

#include <GLES3/gl3.h>

#include <GLES2/gl2ext.h>

namespace Engine {

using Sampling = ShaderState::Sampling;

namespace {

constexpr uint64_t FramesUntilEviction = 600;

bool HasExtension(std::string_view name) {
  GLint count = 0;
  glGetIntegerv(GL_NUM_EXTENSIONS, &count);
  for (GLint i = 0; i < count; i++)
    if (name == reinterpret_cast<const char*>(glGetStringi(GL_EXTENSIONS, i))) return true;
  return false;
}

DeviceObject MakeSampler(const DeviceLifetime& lifetime, GLint wrap, GLint minFilter, GLint magFilter) {
  DeviceObject sampler(lifetime, DeviceObject::Kind::Sampler);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_WRAP_S, wrap);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_WRAP_T, wrap);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_MIN_FILTER, minFilter);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_MAG_FILTER, magFilter);
  return sampler;
}

/// The internal formats to try, best first: not every GPU can render to half floats.
std::span<const GLenum> Formats(RenderTexture::Format format) {
  // GL_RGBA8 stores what the shader writes unchanged. With GL_SRGB8_ALPHA8, GL encodes on writing
  // and decodes on sampling, so shaders see linear values on both sides.
  static const GLenum srgb[] = {GL_RGBA8};
  static const GLenum linear[] = {GL_SRGB8_ALPHA8};
  static const GLenum hdr[] = {GL_RGBA16F, GL_R11F_G11F_B10F, GL_SRGB8_ALPHA8};
  switch (format) {
    case RenderTexture::Format::Linear:
      return linear;
    case RenderTexture::Format::Hdr:
      return hdr;
    default:
      return srgb;
  }
}

// Leaves the new texture bound to the active unit, which the upload of the default colors relies
// on. The storage is immutable, so another size or format needs a new texture.
DeviceObject MakeStorage(const DeviceLifetime& lifetime, GLenum format, int width, int height, GLint filter) {
  DeviceObject texture(lifetime, DeviceObject::Kind::Texture);
  glBindTexture(GL_TEXTURE_2D, texture.Id());
  glTexStorage2D(GL_TEXTURE_2D, 1, format, width, height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return texture;
}

}  // namespace

DeviceTarget::DeviceTarget(const DeviceLifetime& lifetime, const RenderTexture& texture)
    : _framebuffer(lifetime, DeviceObject::Kind::Framebuffer) {
  glActiveTexture(GL_TEXTURE0);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer.Id());
  if (texture.DepthKind() != RenderTexture::Depth::None) {
    _depth = MakeStorage(lifetime, GL_DEPTH_COMPONENT24, texture.Width(), texture.Height(), GL_NEAREST);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _depth.Id(), 0);
  }
  // Depth is attached before this loop, so the completeness check covers the combination of both.
  // A rejected texture is deleted by assigning an empty object, and `_color` stays empty if no
  // format works.
  for (GLenum format : Formats(texture.ColorFormat())) {
    _color = MakeStorage(lifetime, format, texture.Width(), texture.Height(), GL_LINEAR);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _color.Id(), 0);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE) break;
    _color = {};
  }
  if (!_color)
    throw std::runtime_error(
        fmt::format("the device cannot draw into {} x {} points", texture.Width(), texture.Height()));
  if (texture.DepthKind() != RenderTexture::Depth::Readable) return;
  // A second framebuffer shares the color texture but has no depth, since sampling a depth texture
  // that is attached to the current framebuffer is undefined.
  _colorOnly = DeviceObject(lifetime, DeviceObject::Kind::Framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _colorOnly.Id());
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _color.Id(), 0);
}

// The samplers are built from `_lifetime`, so that member must stay declared before them. Their
// order must follow ShaderState::Sampling, whose values index the array.
DeviceTextures::DeviceTextures(DeviceLifetime lifetime)
    : _lifetime(std::move(lifetime)),
      _samplers{MakeSampler(_lifetime, GL_REPEAT, GL_LINEAR_MIPMAP_LINEAR, GL_LINEAR),
                MakeSampler(_lifetime, GL_REPEAT, GL_LINEAR_MIPMAP_LINEAR, GL_LINEAR),
                MakeSampler(_lifetime, GL_CLAMP_TO_EDGE, GL_LINEAR, GL_LINEAR),
                MakeSampler(_lifetime, GL_CLAMP_TO_EDGE, GL_NEAREST, GL_NEAREST),
                MakeSampler(_lifetime, GL_CLAMP_TO_EDGE, GL_LINEAR, GL_LINEAR)} {
  // White, opaque black and transparent black, in the order that BindDefault indexes. Bind also
  // uses the second one.
  const uint8_t colors[3][4] = {{255, 255, 255, 255}, {0, 0, 0, 255}, {0, 0, 0, 0}};
  for (int i = 0; i < 3; i++) {
    _defaults[i] = MakeStorage(_lifetime, GL_RGBA8, 1, 1, GL_NEAREST);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, colors[i]);
  }
  _canSkipSrgbDecode = HasExtension("GL_EXT_texture_sRGB_decode");
  // The Srgb sampler then returns the stored, still encoded values of an sRGB texture, while the
  // other samplers go on decoding.
  if (_canSkipSrgbDecode)
    glSamplerParameteri(_samplers[static_cast<int>(Sampling::Srgb)].Id(), GL_TEXTURE_SRGB_DECODE_EXT,
                        GL_SKIP_DECODE_EXT);
  if (HasExtension("GL_EXT_texture_filter_anisotropic"))
    glGetFloatv(GL_MAX_TEXTURE_MAX_ANISOTROPY_EXT, &_maxAnisotropy);
}

void DeviceTextures::BeginFrame(AnisotropicFiltering anisotropy) {
  _frame++;
  // An entry last used in frame 10 survives frame 610 and is erased at the start of frame 611.
  std::erase_if(_cache, [&](auto& entry) { return entry.second.LastUse + FramesUntilEviction < _frame; });
  if (_maxAnisotropy > 1) {
    // The setting is capped at 4: a GPU that allows 16 gets 4, and one that allows 2 gets 2.
    float wanted = anisotropy == AnisotropicFiltering::Off ? 1 : std::min(4.0f, _maxAnisotropy);
    glSamplerParameterf(_samplers[static_cast<int>(Sampling::Repeat)].Id(), GL_TEXTURE_MAX_ANISOTROPY_EXT, wanted);
  }
}

void DeviceTextures::Bind(int unit, const Texture& texture, ShaderState::Sampling sampling) {
  glActiveTexture(GL_TEXTURE0 + unit);
  // Nearest filtering suits a copy of one texel per pixel. At any other size, linear filtering
  // takes over.
  if (sampling == Sampling::Copy && _viewportSize != Vector2Int(texture.Width(), texture.Height()))
    sampling = Sampling::Clamp;
  bool repeats = sampling == Sampling::Repeat || sampling == Sampling::Isotropic;
  if (const RenderTexture* target = texture.Target()) {
    bool isHdr = sampling == Sampling::Srgb && target->ColorFormat() == RenderTexture::Format::Hdr;
    if (repeats || isHdr) sampling = Sampling::Clamp;  // targets have no mipmaps, and HDR is always read as linear
    // A target that nothing has been drawn into has no texture yet and reads as opaque black.
    glBindTexture(GL_TEXTURE_2D, target->_device ? target->_device->ColorTexture() : _defaults[1].Id());
  } else {
    CacheEntry& entry = FindOrUpload(*texture.Data());
    // Mipmaps are built on the first repeating use after an upload, so textures that are just
    // clamped don't pay for them. The call works on the texture that FindOrUpload left bound to
    // this unit.
    if (repeats && !entry.HasMipmaps) {
      glGenerateMipmap(GL_TEXTURE_2D);
      entry.HasMipmaps = true;
    }
  }
  glBindSampler(unit, _samplers[static_cast<int>(sampling)].Id());
}

void DeviceTextures::BindDefault(int unit, Vector4 color) {
  glActiveTexture(GL_TEXTURE0 + unit);
  // Alpha is tested first, then red; green and blue are ignored. A normal map default of (0.5,
  // 0.5, 1, 1) gives white, and (0, 0, 1, 1) gives black.
  glBindTexture(GL_TEXTURE_2D, _defaults[color.w == 0 ? 2 : color.x == 0 ? 1 : 0].Id());
  glBindSampler(unit, _samplers[static_cast<int>(Sampling::Copy)].Id());
}

DeviceTextures::CacheEntry& DeviceTextures::FindOrUpload(const TextureData& data) {
  CacheEntry& entry = _cache[&data];
  entry.LastUse = _frame;
  // The texture is checked as well because a new entry starts at revision 0 without one.
  if (entry.Revision == data.State().Value() && entry.Texture)
    glBindTexture(GL_TEXTURE_2D, entry.Texture.Id());
  else
    Upload(entry, data);
  return entry;
}

void DeviceTextures::DrawInto(RenderTexture& target, bool withDepth) {
  // The attachments take the target's size at this moment and are kept for later calls.
  if (!target._device) target._device = std::make_unique<DeviceTarget>(_lifetime, target);
  glBindFramebuffer(GL_FRAMEBUFFER, target._device->Framebuffer(withDepth));
  glViewport(0, 0, target.Width(), target.Height());
  _viewportSize = {target.Width(), target.Height()};
}

void DeviceTextures::BindDepth(int unit, const RenderTexture& target) {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, target._device ? target._device->DepthTexture() : 0);
}

void DeviceTextures::Upload(CacheEntry& entry, const TextureData& data) {
  Vector2Int size{data.Width(), data.Height()};
  // Must be read before the revision is updated below, or the changed rows would be lost.
  auto [first, end] = data.RowsChangedSince(entry.Revision);
  if (!entry.Texture || entry.Size != size) {
    entry.Texture = DeviceObject(_lifetime, DeviceObject::Kind::Texture);
    entry.Size = size;
    glBindTexture(GL_TEXTURE_2D, entry.Texture.Id());
    // Mutable storage with just level 0, so that glGenerateMipmap can add the other levels later.
    // A new texture takes the whole image, whatever rows have changed.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, data.Pixels().data());
  } else {
    glBindTexture(GL_TEXTURE_2D, entry.Texture.Id());
    // Sends the changed rows alone, with `end` exclusive. At a width of 256, rows 10 to 14 mean 4
    // rows starting at pixel 2560.
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, size.x, end - first, GL_RGBA, GL_UNSIGNED_BYTE,
                    data.Pixels().data() + static_cast<ptrdiff_t>(first) * size.x);
  }
  entry.Revision = data.State().Value();
  // The smaller levels still show the old pixels until Bind generates them again.
  entry.HasMipmaps = false;
}

}  // namespace Engine
