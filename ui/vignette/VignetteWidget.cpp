/*
 * Gives the meshes one material in common, taken from the first of them, so that a single write in
 * SetColor recolours the whole vignette.
 */
#include "ui/vignette/VignetteWidget.h"

#include "engine/scene/PartField.h"

namespace Features::UI {

DESCRIBE(VignetteWidget)

void VignetteWidget::Created() {
  _material = _meshes.at(0)->OwnMaterial();
  for (const Handle<UIMesh>& mesh : _meshes) {
    mesh->Tint = {};
    mesh->SetMaterial(_material);
  }
}

void VignetteWidget::SetColor(const Engine::Color& color) {
  _material->SetColor(PropertyId("_Color"), color);
  _color = color;
}

}  // namespace Features::UI
