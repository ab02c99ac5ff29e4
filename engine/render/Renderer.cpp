/*
 * Manages a renderer's material slots and lists the renderer among the active ones while it is
 * enabled. Own copies are kept beside the shared slots, and a copy counts only while its slot
 * still holds it.
 */
#include "engine/render/Renderer.h"

#include "engine/render/ActiveComponents.h"

namespace Engine {

std::shared_ptr<const Material> Renderer::SharedMaterial(size_t index) const {
  return _materials.empty() ? nullptr : _materials[std::min(index, _materials.size() - 1)];
}

void Renderer::SetMaterial(std::shared_ptr<const Material> material, size_t index) {
  // Slots in between get the last material, which they were already drawn with.
  if (_materials.size() <= index) _materials.resize(index + 1, SharedMaterial(index));
  _materials[index] = std::move(material);
}

std::shared_ptr<Material> Renderer::OwnMaterial(size_t index) {
  if (_ownMaterials.size() <= index) _ownMaterials.resize(index + 1);
  std::shared_ptr<const Material> shared = SharedMaterial(index);
  // Copies anew if `SetMaterial` has replaced the earlier copy. With one material,
  // `OwnMaterial(2)` fills slots 1 and 2 with it, then puts a copy in slot 2.
  if (!_ownMaterials[index] || _ownMaterials[index] != shared) {
    _ownMaterials[index] = shared ? shared->Copy() : std::make_shared<Material>("RPG/Lit");
    SetMaterial(_ownMaterials[index], index);
  }
  return _ownMaterials[index];
}

void Renderer::Enabled() { ActiveComponents<Renderer>::Add(*this); }
void Renderer::Disabled() { ActiveComponents<Renderer>::Remove(*this); }

}  // namespace Engine
