#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Record.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"
#include "engine/scene/Optional.h"

namespace Rendering {

/// A mark on the ground below its object. It lies down once and stays there, whatever the object does after that. Its
/// front looks at the ground, so its material has to show both sides.
class GenericDecal : public Component {
public:
  RECORD(_layers, _material, _mesh)

private:
  void Start() override;
  void Update() override;

  std::vector<std::string> _layers{"Terrain"};
  std::shared_ptr<const Material> _material;
  Optional<const Mesh*> _mesh;          // a square of one metre when left out
  std::optional<Matrix4> _decalMatrix;  // none where there is no ground
};

}  // namespace Rendering
