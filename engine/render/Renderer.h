#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/LightProbes.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

class DrawList;

/// Something of the scene that cameras see.
class Renderer : public Component {
public:
  /// One a submesh; further submeshes take the last one.
  const std::vector<std::shared_ptr<Material>>& SharedMaterials() const { return _materials; }
  void SetMaterial(std::shared_ptr<Material> material, size_t index = 0);
  void SetMaterials(std::vector<std::shared_ptr<Material>> materials) { _materials = std::move(materials); }

  /// The material for changing: at the first call the renderer takes a copy of its own, so that nothing else changes
  /// with it.
  std::shared_ptr<Material> OwnMaterial(size_t index = 0);

  /// Values that hold for this renderer alone, before those of its materials.
  MaterialValues Values;

  bool ReceiveShadows = true;
  bool CastShadows = true;

  /// Light of its own in place of the scene's probes: the first one counts. None: the scene's.
  std::shared_ptr<const std::vector<LightProbe>> CustomProbes;

  /// The box in the world that holds everything it draws.
  virtual Bounds WorldBounds() const = 0;

  /// Adds what it draws in this frame.
  virtual void Collect(DrawList& list) const = 0;

  void Enabled() override;
  void Disabled() override;

protected:
  std::vector<std::shared_ptr<Material>> _materials;

private:
  std::vector<bool> _owned;  // which materials are copies of its own
};

}  // namespace Engine
