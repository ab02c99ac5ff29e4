#pragma once
#include "engine/render/MaterialValues.h"

namespace Engine {

class AssetFiles;

/// A shader and its values. Many renderers and images share one material, so copy it before changing it for one of
/// them, as `Renderer::OwnMaterial` does.
///
/// As a file, Materials/Gold.material.json:
///
///   { "shader": "RPG/Lit", "_Color": "#ffcc55", "_MainTex": "Textures/Scratches", "_Gloss": 0.8, "RIM": true }
class Material : public MaterialValues {
public:
  /// A shader is named by its path below assets/Shaders: "RPG/UI/Lerp". An unknown one is logged once and drawn in
  /// magenta.
  explicit Material(std::string shader) : _shader(std::move(shader)) {}

  const std::string& Shader() const { return _shader; }
  /// Keeps the values, so that a character can switch to the ghost shader, for example.
  void SetShader(std::string shader) { _shader = std::move(shader); }

  std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

private:
  std::string _shader;
};

std::unique_ptr<Material> ReadMaterial(const AssetFiles& files, const std::string& path);

}  // namespace Engine
