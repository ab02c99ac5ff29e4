#pragma once
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

class Renderer;

/// Lets a figure be seen before everything else, with an edge around it. It hangs on the figure as a part, and counts
/// for everything else there that lies in the figure's layer.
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
