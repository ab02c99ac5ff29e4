#pragma once
#include "engine/assets/Assets.h"
#include "engine/render/device/ShaderProgram.h"

namespace Engine {

/// One choice among the forms in which a shader can be compiled.
struct ShaderVariant {
  uint32_t Switches = 0;  // a bit for each of the shader's own switches, in their order
  uint8_t Pass = 0;
  uint8_t Bones = 0;  // that may move one vertex; 0: no skin
  uint8_t PixelLights = 0;
  bool Shadows = false;
  bool Instanced = false;
  auto operator<=>(const ShaderVariant&) const = default;
};

/// A shader's text and what has been compiled from it so far.
struct Shader {
  std::string Name;
  const ShaderSource* Source = nullptr;
  std::map<ShaderVariant, std::unique_ptr<ShaderProgram>> Programs;
};

/// All shaders by name. They are compiled when they are first drawn with.
class ShaderLibrary {
public:
  explicit ShaderLibrary(DeviceLifetime lifetime);

  /// The shader of that name. When it is not there, the log says so once and the stand-in takes its place.
  Shader& Find(const std::string& name, const std::string& fallback = Missing);

  /// The program to draw with; the stand-in's when this one does not compile.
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
