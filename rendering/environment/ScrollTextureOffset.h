#pragma once
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Optional.h"

namespace Rendering {

/// Scrolls the texture of a material, as for water or magic clouds.
/// No scene or template of the game uses it.
class ScrollTextureOffset : public Component {
public:
  RECORD(_speed, _renderer, _textureName)

protected:
  void Enabled() override { _offset = Vector2(0); }
  void Start() override;
  void Update() override;

private:
  Vector2 _speed{0.5f};                  // texture repeats per second
  Optional<Handle<Renderer>> _renderer;  // defaults to the renderer on its own object
  std::string _textureName = "_MainTex";
  Vector2 _offset{0};
};

}  // namespace Rendering
