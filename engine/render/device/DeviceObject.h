#pragma once

namespace Engine {

/// A token that expires with the graphics device. GL objects that outlive it are already freed and must not be deleted.
using DeviceLifetime = std::shared_ptr<const int>;

/// Owns one OpenGL object and deletes it on destruction.
class DeviceObject {
public:
  enum class Kind { None, Buffer, Texture, Sampler, Framebuffer, VertexArray, Program };

  DeviceObject() = default;
  /// Creates the OpenGL object.
  DeviceObject(const DeviceLifetime& lifetime, Kind kind);
  DeviceObject(DeviceObject&& other) noexcept { *this = std::move(other); }
  DeviceObject& operator=(DeviceObject&& other) noexcept;
  ~DeviceObject();

  uint32_t Id() const { return _id; }
  explicit operator bool() const { return _id != 0; }

private:
  std::weak_ptr<const int> _lifetime;
  Kind _kind = Kind::None;
  uint32_t _id = 0;
};

}  // namespace Engine
