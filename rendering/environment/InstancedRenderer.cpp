/*
 * Converts the six-number records of each chunk into world-space instances once, and hands them to
 * the draw list whenever the renderer is collected. The positions are baked, so moving the object
 * has no effect until PlaceInstances runs again.
 */
#include "rendering/environment/InstancedRenderer.h"

#include "engine/assets/Model.h"
#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"
#include "rendering/GraphicsSettings.h"

namespace Rendering {

DESCRIBE(InstancedRendererChunk)
DESCRIBE(InstancedRenderer)

void InstancedRenderer::SetChunks(std::vector<InstancedRendererChunk> chunks) {
  _chunks = std::move(chunks);
  PlaceInstances();
}

void InstancedRenderer::PlaceInstances() {
  constexpr size_t numbers = 6;
  _instances.clear();
  CastShadows = ReceiveShadows = false;
  std::optional<Bounds> all;
  for (const InstancedRendererChunk& chunk : _chunks) {
    if (chunk.Instances.size() % numbers) throw std::invalid_argument("each instance has six numbers");
    std::vector<MeshInstance>& instances = _instances.emplace_back();
    instances.reserve(chunk.Instances.size() / numbers);
    for (size_t i = 0; i < chunk.Instances.size(); i += numbers) {
      const float* number = &chunk.Instances[i];
      Matrix4 placed = Compose({number[0], number[1], number[2]}, FromAxis(Up, number[3]), Vector3(number[4]));
      Matrix4 toWorld = GetTransform().ToWorld() * placed;
      // Keeps the position, the height of the up axis and the x and z of the forward axis, so the
      // object itself must stand upright. Under an unrotated, unscaled object, yaw 90 and scale 2
      // give 2 and (2, 0).
      instances.push_back({toWorld[3], toWorld[1].y, {toWorld[2].x, toWorld[2].z}, number[5]});
      Bounds box = chunk.Mesh->LocalBounds().Transformed(toWorld);
      all = all ? all->Joined(box) : box;
    }
  }
  // Without instances, the bounds are an empty box at the object.
  _bounds = all.value_or(Bounds{GetTransform().Position(), {}});
}

void InstancedRenderer::Collect(DrawList& list) const {
  if (!GraphicsSettings::EnableEnvironmentInstancing || !list.IsVisible()) return;
  // _instances runs parallel to _chunks, so whatever changes the chunks must also call
  // PlaceInstances.
  for (size_t i = 0; i < _chunks.size(); i++) {
    list.SetMaterial(_chunks[i].Material);
    list.AddInstances(*_chunks[i].Mesh, _instances[i]);
  }
}

}  // namespace Rendering
