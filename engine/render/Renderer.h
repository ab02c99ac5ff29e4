#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/LightProbe.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

class DrawList;

/// Base class of the components that cameras draw.
class Renderer : public Component {
public:
  /// Shader values for this renderer only. They override those of its materials.
  MaterialValues Values;

  bool ReceiveShadows = true;
  bool CastShadows = true;

  /// If set, the first probe replaces the scene's ambient light for this renderer.
  std::shared_ptr<const std::vector<LightProbe>> CustomProbes;

  /// One per submesh; further submeshes use the last one.
  const std::vector<std::shared_ptr<const Material>>& SharedMaterials() const { return _materials; }
  std::shared_ptr<const Material> SharedMaterial(size_t index = 0) const;
  void SetMaterial(std::shared_ptr<const Material> material, size_t index = 0);

  /// A modifiable copy of the material that only this renderer uses, created by the first call.
  std::shared_ptr<Material> OwnMaterial(size_t index = 0);

  /// The world-space bounding box of everything it draws.
  virtual Bounds WorldBounds() const = 0;
  /// Adds its geometry to a camera's draw list.
  virtual void Collect(DrawList& list) const = 0;

  const LightProbe* CustomProbe() const {
    return CustomProbes && !CustomProbes->empty() ? &CustomProbes->front() : nullptr;
  }

protected:
  void Enabled() override;
  void Disabled() override;

  std::vector<std::shared_ptr<const Material>> _materials;

private:
  std::vector<std::shared_ptr<Material>> _ownMaterials;  // indexed like _materials
};

}  // namespace Engine
