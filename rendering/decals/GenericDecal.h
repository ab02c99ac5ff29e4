#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Record.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"
#include "engine/scene/Optional.h"

namespace Rendering {

/// A mark on the ground below its object. It is projected once and stays there when the object moves. The material
/// needs a shader for meshes, such as "RPG/Stain": particle shaders ignore the placement.
///
/// No scene or template of the game uses it.
class GenericDecal : public Component {
public:
  RECORD(_layers, _material, _mesh)

private:
  void Start() override;
  void Update() override;

  std::vector<std::string> _layers{"Terrain"};
  std::shared_ptr<const Material> _material;
  Optional<const Mesh*> _mesh;          // facing +z; a square of one metre when left out
  std::optional<Matrix4> _decalMatrix;  // none where there is no ground
};

}  // namespace Rendering
