#pragma once
#include <tiny_gltf.h>

namespace Engine {

/// Reads the accessors of a glTF file, whatever their component type. Throws when one reaches beyond the file's data.
class GltfValues {
public:
  explicit GltfValues(const tinygltf::Model& file) : _file(file) {}

  /// All components in a flat list, perElement for each element. Normalized integers are converted to fractions.
  std::vector<float> Reals(int accessor, int perElement) const;
  std::vector<uint32_t> Integers(int accessor, int perElement) const;

  /// The same as vectors, rotations or matrices.
  template <class T>
  std::vector<T> As(int accessor) const {
    static_assert(sizeof(T) % sizeof(float) == 0);
    std::vector<float> reals = Reals(accessor, sizeof(T) / sizeof(float));
    std::vector<T> values(reals.size() * sizeof(float) / sizeof(T));
    std::memcpy(static_cast<void*>(values.data()), reals.data(), reals.size() * sizeof(float));
    return values;
  }

private:
  template <class T>
  std::vector<T> Read(int accessor, int perElement) const;

  const tinygltf::Model& _file;
};

}  // namespace Engine
