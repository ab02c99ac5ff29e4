#pragma once
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

class Renderer;

/// Lets a figure be seen where something stands before it. It hangs on the figure as a part, and everything else there
/// that lies in the figure's layer is drawn again: covered parts in one look, and an edge around all in another.
class ShineThrough : public Component {
public:
  std::shared_ptr<const Material> Look;
  std::shared_ptr<const Material> Edge;

  RECORD(Look, Edge)

  bool Holds(const Renderer& renderer) const;

protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
