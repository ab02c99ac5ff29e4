/*
 * Turns a glTF accessor into a flat list of floats or unsigned integers. Read checks the accessor
 * against its view and buffer, lets LoaderOf pick a Load for the stored component type, and calls
 * that for each component, so the type is decided once per list. Indices out of range throw in the
 * .at lookups, also the -1 of an accessor without a view.
 */
#include "engine/assets/gltf/GltfValues.h"

namespace Engine {

namespace {

template <class TStored, class T>
T Load(const unsigned char* bytes, bool isShare) {
  TStored value;
  // The bytes may not be aligned for TStored, so they are copied rather than read through a cast
  // pointer.
  std::memcpy(&value, bytes, sizeof(value));
  // An unsigned byte 255 becomes 1 and a signed -127 becomes -1; -128 would give -1.008 and is
  // held at -1.
  if (isShare && std::is_integral_v<TStored> && std::is_floating_point_v<T>)
    return std::max(static_cast<T>(value) / static_cast<T>(std::numeric_limits<TStored>::max()), T(-1));
  return static_cast<T>(value);
}

template <class T>
auto LoaderOf(int componentType) -> T (*)(const unsigned char*, bool) {
  switch (componentType) {
    case TINYGLTF_COMPONENT_TYPE_BYTE:
      return Load<int8_t, T>;
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
      return Load<uint8_t, T>;
    case TINYGLTF_COMPONENT_TYPE_SHORT:
      return Load<int16_t, T>;
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
      return Load<uint16_t, T>;
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
      return Load<uint32_t, T>;
    case TINYGLTF_COMPONENT_TYPE_FLOAT:
      return Load<float, T>;
    default:
      throw std::runtime_error("numbers of an unknown kind");
  }
}

}  // namespace

template <class T>
std::vector<T> GltfValues::Read(int index, int perElement) const {
  const tinygltf::Accessor& accessor = _file.accessors.at(index);
  if (accessor.sparse.isSparse) throw std::runtime_error("sparse number lists are not understood");
  if (tinygltf::GetNumComponentsInType(accessor.type) != perElement)
    throw std::runtime_error("a number list has another width than its use asks for");
  const tinygltf::BufferView& view = _file.bufferViews.at(accessor.bufferView);
  const auto& data = _file.buffers.at(view.buffer).data;

  auto load = LoaderOf<T>(accessor.componentType);
  size_t size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
  size_t step = accessor.ByteStride(view);
  size_t start = view.byteOffset + accessor.byteOffset;
  size_t room = start < data.size() ? data.size() - start : 0;
  // Dividing avoids the overflow that count * step could have. With 100 bytes of room, elements of
  // 12 bytes and a step of 16, (100 - 12) / 16 = 5 steps fit after the first element: a count of 6
  // passes, 7 throws. An empty list skips the test, as count - 1 would wrap around.
  if (accessor.count > 0 && (room < size * perElement || (room - size * perElement) / step < accessor.count - 1))
    throw std::runtime_error("a number list reaches beyond the file");

  std::vector<T> values;
  values.reserve(accessor.count * perElement);
  for (size_t i = 0; i < accessor.count; i++)
    for (int part = 0; part < perElement; part++)
      values.push_back(load(&data[start + i * step + part * size], accessor.normalized));
  return values;
}

std::vector<float> GltfValues::Reals(int accessor, int perElement) const { return Read<float>(accessor, perElement); }

std::vector<uint32_t> GltfValues::Integers(int accessor, int perElement) const {
  return Read<uint32_t>(accessor, perElement);
}

}  // namespace Engine
