#pragma once
#include "engine/render/MaterialValues.h"

namespace Engine {

/// A shader and the values it draws with. Many renderers and images share one material; whoever wants to change it
/// for himself takes a copy first (`MeshRenderer::OwnMaterial` does).
class Material : public MaterialValues {
public:
  /// Shaders stand in assets/Shaders and are found by their path there: "RPG/UI/Lerp". An unknown one is drawn in a
  /// loud colour and logged once.
  explicit Material(std::string shader) : _shader(std::move(shader)) {}

  const std::string& Shader() const { return _shader; }
  /// Keeps the values, so a figure can turn into its ghost.
  void SetShader(std::string shader) { _shader = std::move(shader); }

  std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

private:
  std::string _shader;
};

}  // namespace Engine
