/*
 * Joins the world bounds of an item's renderers to find its visual centre, and falls back to the
 * item's own position when it has no renderer.
 */
#include "units/registry/ItemView.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(ItemView)
DESCRIBE(BowView)
DESCRIBE(ArmorView)

Vector3 ItemView::GetVisualCenter() {
  std::vector<Renderer*> renderers = GetObject().FindAllInChildren<Renderer>();
  if (renderers.empty()) return GetTransform().Position();
  // The union starts from a real part, so nothing but the parts themselves can shift the centre.
  Bounds all = renderers.front()->WorldBounds();
  for (const Renderer* renderer : renderers) all = all.Joined(renderer->WorldBounds());
  return all.Center;
}

}  // namespace Features::Items::Views
