#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/LightProbe.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

class DrawList;

/// Something of the scene that cameras see.
class Renderer : public Component {
public:
  /// Values that hold for this renderer alone, before those of its materials.
  MaterialValues Values;

  bool ReceiveShadows = true;
  bool CastShadows = true;

  /// Light of its own in place of the scene's: the first one counts. None: the scene's.
  std::shared_ptr<const std::vector<LightProbe>> CustomProbes;

  /// One for each part of the mesh; further parts take the last one.
  const std::vector<std::shared_ptr<const Material>>& SharedMaterials() const { return _materials; }
  std::shared_ptr<const Material> SharedMaterial(size_t index = 0) const;
  void SetMaterial(std::shared_ptr<const Material> material, size_t index = 0);

  /// The material for changing: a copy that this renderer alone draws with, made at the first call.
  std::shared_ptr<Material> OwnMaterial(size_t index = 0);

  /// The box in the world that holds everything it draws.
  virtual Bounds WorldBounds() const = 0;
  /// Adds what it draws to a camera's list.
  virtual void Collect(DrawList& list) const = 0;

  const LightProbe* CustomProbe() const {
    return CustomProbes && !CustomProbes->empty() ? &CustomProbes->front() : nullptr;
  }

protected:
  void Enabled() override;
  void Disabled() override;

  std::vector<std::shared_ptr<const Material>> _materials;

private:
  std::vector<std::shared_ptr<Material>> _ownMaterials;  // the copies, at the places of their originals
};

}  // namespace Engine
