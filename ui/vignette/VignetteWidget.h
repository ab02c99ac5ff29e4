#pragma once
#include "ui/builder/WidgetBase.h"
#include "ui/vignette/UIMesh.h"

namespace Features::UI {

/// Darkens or colours the edges of the screen.
class VignetteWidget : public UIBuilder::WidgetBase {
public:
  const Engine::Color& Color() const { return _color; }
  void SetColor(const Engine::Color& color);

  RECORD(_meshes)

protected:
  void Created() override;

private:
  std::vector<Handle<UIMesh>> _meshes;  // all of them share one material
  std::shared_ptr<Material> _material;
  Engine::Color _color;
};

}  // namespace Features::UI
