#pragma once
#include "engine/render/MaterialValues.h"

namespace Engine {

class AssetFiles;

/// A shader and the values that it draws with. Many renderers and images share one material. Whoever wants to change it
/// for himself takes a copy first, as `Renderer::OwnMaterial` does.
///
/// As a file, Materials/Gold.material.json:
///
///   { "shader": "RPG/Lit", "_Color": "#ffcc55", "_MainTex": "Textures/Scratches", "_Gloss": 0.8, "RIM": true }
class Material : public MaterialValues {
public:
  /// Shaders are found by their path below assets/Shaders: "RPG/UI/Lerp". An unknown one is drawn in a loud colour and
  /// logged once.
  explicit Material(std::string shader) : _shader(std::move(shader)) {}

  const std::string& Shader() const { return _shader; }
  /// Keeps the values, so that a figure can turn into its own ghost.
  void SetShader(std::string shader) { _shader = std::move(shader); }

  std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

private:
  std::string _shader;
};

std::unique_ptr<Material> ReadMaterial(const AssetFiles& files, const std::string& path);

}  // namespace Engine
