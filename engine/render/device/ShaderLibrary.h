#pragma once
#include "engine/assets/Assets.h"
#include "engine/render/device/ShaderProgram.h"

namespace Engine {

/// The defines with which a shader is compiled.
struct ShaderVariant {
  uint32_t Switches = 0;  // one bit per `#switch` of the shader, in source order
  uint8_t Pass = 0;
  uint8_t Bones = 0;  // influences per vertex; 0: not skinned
  uint8_t PixelLights = 0;
  bool Shadows = false;
  bool Instanced = false;
  auto operator<=>(const ShaderVariant&) const = default;
};

/// A shader's source and its cache of compiled variants.
struct Shader {
  std::string Name;
  const ShaderSource* Source = nullptr;
  std::map<ShaderVariant, std::unique_ptr<ShaderProgram>> Programs;
};

/// All shaders by name. Variants are compiled on first use.
class ShaderLibrary {
public:
  explicit ShaderLibrary(DeviceLifetime lifetime);

  /// Logs a missing shader once and returns the fallback. Throws if the fallback is missing too.
  Shader& Find(const std::string& name, const std::string& fallback = Missing);

  /// The cached program of a variant, or the fallback's if it does not compile. Throws if that does not compile either.
  const ShaderProgram& Compile(Shader& shader, const ShaderVariant& variant, const std::string& fallback = Missing);

  static inline const std::string Missing = "Hidden/Missing";
  static inline const std::string MissingImage = "Hidden/MissingImage";

private:
  std::string Prologue(const Shader& shader, const ShaderVariant& variant) const;

  DeviceLifetime _lifetime;
  std::string _frameBlock;
  std::unordered_map<std::string, Shader> _shaders;
};

}  // namespace Engine
