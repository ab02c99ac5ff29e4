#pragma once
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Optional.h"

namespace Rendering {

/// Lets the picture of a surface glide over it: water, clouds of magic.
/// No scene or template of the game uses it.
class ScrollTextureOffset : public Component {
public:
  RECORD(_speed, _renderer, _textureName)

protected:
  void Enabled() override { _offset = Vector2(0); }
  void Start() override;
  void Update() override;

private:
  Vector2 _speed{0.5f};                  // pictures a second
  Optional<Handle<Renderer>> _renderer;  // that of its own object when left out
  std::string _textureName = "_MainTex";
  Vector2 _offset{0};
};

}  // namespace Rendering
