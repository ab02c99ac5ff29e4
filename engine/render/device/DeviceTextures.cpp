#include "engine/render/device/DeviceTextures.h"

#include <GLES3/gl3.h>

#include <GLES2/gl2ext.h>

namespace Engine {

using Pictures = ShaderState::Pictures;

namespace {

constexpr uint64_t FramesUntilForgotten = 600;

bool HasExtension(std::string_view name) {
  GLint count = 0;
  glGetIntegerv(GL_NUM_EXTENSIONS, &count);
  for (GLint i = 0; i < count; i++)
    if (name == reinterpret_cast<const char*>(glGetStringi(GL_EXTENSIONS, i))) return true;
  return false;
}

DeviceObject MakeSampler(const DeviceLife& life, GLint edges, GLint smaller, GLint larger) {
  DeviceObject sampler(life, DeviceObject::Kind::Sampler);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_WRAP_S, edges);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_WRAP_T, edges);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_MIN_FILTER, smaller);
  glSamplerParameteri(sampler.Id(), GL_TEXTURE_MAG_FILTER, larger);
  return sampler;
}

/// How a target's points can be stored, the best form first: a device need not be able to draw half floats.
std::span<const GLenum> Formats(RenderTexture::Format format) {
  static const GLenum picture[] = {GL_RGBA8};
  static const GLenum light[] = {GL_SRGB8_ALPHA8};
  static const GLenum bright[] = {GL_RGBA16F, GL_R11F_G11F_B10F, GL_SRGB8_ALPHA8};
  switch (format) {
    case RenderTexture::Format::Light:
      return light;
    case RenderTexture::Format::BrightLight:
      return bright;
    default:
      return picture;
  }
}

DeviceObject MakeStorage(const DeviceLife& life, GLenum format, int width, int height, GLint filter) {
  DeviceObject texture(life, DeviceObject::Kind::Texture);
  glBindTexture(GL_TEXTURE_2D, texture.Id());
  glTexStorage2D(GL_TEXTURE_2D, 1, format, width, height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return texture;
}

}  // namespace

DeviceTarget::DeviceTarget(const DeviceLife& life, const RenderTexture& texture)
    : _framebuffer(life, DeviceObject::Kind::Framebuffer) {
  glActiveTexture(GL_TEXTURE0);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer.Id());
  if (texture.DepthKind() != RenderTexture::Depth::None) {
    _depth = MakeStorage(life, GL_DEPTH_COMPONENT24, texture.Width(), texture.Height(), GL_NEAREST);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _depth.Id(), 0);
  }
  for (GLenum format : Formats(texture.Colors())) {
    _colors = MakeStorage(life, format, texture.Width(), texture.Height(), GL_LINEAR);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _colors.Id(), 0);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE) break;
    _colors = {};
  }
  if (!_colors)
    throw std::runtime_error(
        fmt::format("the device cannot draw into {} x {} points", texture.Width(), texture.Height()));
  if (texture.DepthKind() != RenderTexture::Depth::Readable) return;
  _flat = DeviceObject(life, DeviceObject::Kind::Framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _flat.Id());
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _colors.Id(), 0);
}

DeviceTextures::DeviceTextures(DeviceLife life)
    : _life(std::move(life)),
      _samplers{MakeSampler(_life, GL_REPEAT, GL_LINEAR_MIPMAP_LINEAR, GL_LINEAR),
                MakeSampler(_life, GL_REPEAT, GL_LINEAR_MIPMAP_LINEAR, GL_LINEAR),
                MakeSampler(_life, GL_CLAMP_TO_EDGE, GL_LINEAR, GL_LINEAR),
                MakeSampler(_life, GL_CLAMP_TO_EDGE, GL_NEAREST, GL_NEAREST),
                MakeSampler(_life, GL_CLAMP_TO_EDGE, GL_LINEAR, GL_LINEAR)} {
  const uint8_t colors[3][4] = {{255, 255, 255, 255}, {0, 0, 0, 255}, {0, 0, 0, 0}};
  for (int i = 0; i < 3; i++) {
    _plain[i] = MakeStorage(_life, GL_RGBA8, 1, 1, GL_NEAREST);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, colors[i]);
  }
  _canReadWritten = HasExtension("GL_EXT_texture_sRGB_decode");
  if (_canReadWritten)
    glSamplerParameteri(_samplers[static_cast<int>(Pictures::Written)].Id(), GL_TEXTURE_SRGB_DECODE_EXT,
                        GL_SKIP_DECODE_EXT);
  if (HasExtension("GL_EXT_texture_filter_anisotropic"))
    glGetFloatv(GL_MAX_TEXTURE_MAX_ANISOTROPY_EXT, &_mostAnisotropy);
}

void DeviceTextures::BeginFrame(AnisotropicFiltering anisotropy) {
  _frame++;
  std::erase_if(_copies, [&](auto& entry) { return entry.second.LastUse + FramesUntilForgotten < _frame; });
  if (_mostAnisotropy > 1) {
    float wanted = anisotropy == AnisotropicFiltering::Off ? 1 : std::min(4.0f, _mostAnisotropy);
    glSamplerParameterf(_samplers[static_cast<int>(Pictures::Repeat)].Id(), GL_TEXTURE_MAX_ANISOTROPY_EXT, wanted);
  }
}

void DeviceTextures::Bind(int unit, const Texture& texture, ShaderState::Pictures reading) {
  glActiveTexture(GL_TEXTURE0 + unit);
  if (reading == Pictures::Copy && _drawnSize != Vector2Int(texture.Width(), texture.Height()))
    reading = Pictures::Clamp;
  bool repeats = reading == Pictures::Repeat || reading == Pictures::Ground;
  if (const RenderTexture* target = texture.Target()) {
    bool isLight = reading == Pictures::Written && target->Colors() == RenderTexture::Format::BrightLight;
    if (repeats || isLight) reading = Pictures::Clamp;  // it has no smaller copies, and light is read as light
    glBindTexture(GL_TEXTURE_2D, target->_device ? target->_device->Colors() : _plain[1].Id());
  } else {
    Copy& copy = FindCopy(*texture.Picture());
    if (repeats && !copy.HasSmallerCopies) {
      glGenerateMipmap(GL_TEXTURE_2D);
      copy.HasSmallerCopies = true;
    }
  }
  glBindSampler(unit, _samplers[static_cast<int>(reading)].Id());
}

void DeviceTextures::BindPlain(int unit, Vector4 color) {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, _plain[color.w == 0 ? 2 : color.x == 0 ? 1 : 0].Id());
  glBindSampler(unit, _samplers[static_cast<int>(Pictures::Copy)].Id());
}

DeviceTextures::Copy& DeviceTextures::FindCopy(const TextureData& picture) {
  Copy& copy = _copies[&picture];
  copy.LastUse = _frame;
  if (copy.Revision == picture.State().Value() && copy.Texture)
    glBindTexture(GL_TEXTURE_2D, copy.Texture.Id());
  else
    Send(copy, picture);
  return copy;
}

void DeviceTextures::DrawInto(RenderTexture& target, bool withDepth) {
  if (!target._device) target._device = std::make_unique<DeviceTarget>(_life, target);
  glBindFramebuffer(GL_FRAMEBUFFER, target._device->Framebuffer(withDepth));
  glViewport(0, 0, target.Width(), target.Height());
  _drawnSize = {target.Width(), target.Height()};
}

void DeviceTextures::BindDepth(int unit, const RenderTexture& target) {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, target._device ? target._device->Depth() : 0);
}

void DeviceTextures::Send(Copy& copy, const TextureData& picture) {
  Vector2Int size{picture.Width(), picture.Height()};
  auto [first, end] = picture.RowsChangedSince(copy.Revision);
  if (!copy.Texture || copy.Size != size) {
    copy.Texture = DeviceObject(_life, DeviceObject::Kind::Texture);
    copy.Size = size;
    glBindTexture(GL_TEXTURE_2D, copy.Texture.Id());
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels().data());
  } else {
    glBindTexture(GL_TEXTURE_2D, copy.Texture.Id());
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, size.x, end - first, GL_RGBA, GL_UNSIGNED_BYTE,
                    picture.Pixels().data() + static_cast<ptrdiff_t>(first) * size.x);
  }
  copy.Revision = picture.State().Value();
  copy.HasSmallerCopies = false;
}

}  // namespace Engine
