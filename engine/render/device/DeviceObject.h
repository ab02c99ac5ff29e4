#pragma once

namespace Engine {

/// Lives as long as the graphics device. What the device held is gone with it, so nothing need be given back later.
using DeviceLifetime = std::shared_ptr<const int>;

/// Owns one object of the graphics device and gives it back at its end.
class DeviceObject {
public:
  enum class Kind { None, Buffer, Texture, Sampler, Framebuffer, VertexArray, Program };

  DeviceObject() = default;
  /// Makes a new object.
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
