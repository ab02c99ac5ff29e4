/*
 * Creates and deletes a single OpenGL object, with the stored kind choosing the create call and
 * later the matching delete call.
 */
#include "engine/render/device/DeviceObject.h"

#include <GLES3/gl3.h>

namespace Engine {

DeviceObject::DeviceObject(const DeviceLifetime& lifetime, Kind kind) : _lifetime(lifetime), _kind(kind) {
  switch (kind) {
    case Kind::None:
      break;
    case Kind::Buffer:
      glGenBuffers(1, &_id);
      break;
    case Kind::Texture:
      glGenTextures(1, &_id);
      break;
    case Kind::Sampler:
      glGenSamplers(1, &_id);
      break;
    case Kind::Framebuffer:
      glGenFramebuffers(1, &_id);
      break;
    case Kind::VertexArray:
      glGenVertexArrays(1, &_id);
      break;
    case Kind::Program:
      _id = glCreateProgram();
      break;
  }
}

// Swaps instead of releasing, so the object held before goes to `other` and is deleted when that
// is destroyed. The move constructor uses this too, swapping with its empty defaults.
DeviceObject& DeviceObject::operator=(DeviceObject&& other) noexcept {
  std::swap(_lifetime, other._lifetime);
  std::swap(_kind, other._kind);
  std::swap(_id, other._id);
  return *this;
}

DeviceObject::~DeviceObject() {
  // An id from an expired device could name an unrelated object in a newer context.
  if (!_id || _lifetime.expired()) return;
  switch (_kind) {
    case Kind::None:
      break;
    case Kind::Buffer:
      glDeleteBuffers(1, &_id);
      break;
    case Kind::Texture:
      glDeleteTextures(1, &_id);
      break;
    case Kind::Sampler:
      glDeleteSamplers(1, &_id);
      break;
    case Kind::Framebuffer:
      glDeleteFramebuffers(1, &_id);
      break;
    case Kind::VertexArray:
      glDeleteVertexArrays(1, &_id);
      break;
    case Kind::Program:
      glDeleteProgram(_id);
      break;
  }
}

}  // namespace Engine
