#pragma once
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

class Renderer;

/// Draws a character in front of all other opaque geometry, with an outline. Its object is a child of the character; it
/// applies to every renderer in the character's hierarchy that is on the character's layer.
class InForeground : public Component {
public:
  std::shared_ptr<const Material> Edge;

  RECORD(Edge)

  bool AppliesTo(const Renderer& renderer) const;

protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
