/*
 * Swaps the shader on a unit's renderers and puts the saved materials back on destruction.
 */
#include "skills/effects/GhostLook.h"

#include "engine/render/particles/ParticleSystem.h"
#include "engine/render/particles/TrailRenderer.h"

namespace Features::Player::Skills::Views {

GhostLook::GhostLook(Units::UnitReferenceContainer& view) {
  for (Renderer* mesh : view.GetObject().FindAllInChildren<Renderer>()) {
    if (dynamic_cast<ParticleSystem*>(mesh) || dynamic_cast<TrailRenderer*>(mesh)) continue;  // attached effects
    // Saved before the shader changes below, since the destructor needs the solid materials.
    _parts.push_back({*mesh, mesh->SharedMaterials()});
    for (size_t i = 0; i < mesh->SharedMaterials().size(); i++) mesh->OwnMaterial(i)->SetShader("RPG/VFX/Ghost");
  }
}

GhostLook::~GhostLook() {
  // The handle is tested because a renderer may be gone by now. A moved-from object has an empty
  // list and restores nothing.
  for (const auto& [mesh, solid] : _parts)
    for (size_t i = 0; mesh && i < solid.size(); i++) mesh->SetMaterial(solid[i], i);
}

void GhostLook::SetOpacity(float opacity) const {
  static const PropertyId ColorProperty("_Color");
  for (const Part& part : _parts)
    if (part.Mesh) part.Mesh->Values.SetColor(ColorProperty, {1, 1, 1, opacity});
}

}  // namespace Features::Player::Skills::Views
