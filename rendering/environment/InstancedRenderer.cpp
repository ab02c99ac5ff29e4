#include "rendering/environment/InstancedRenderer.h"

#include "engine/assets/Model.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"
#include "rendering/GraphicsSettings.h"

namespace Rendering {

DESCRIBE(InstancedRendererChunk)
DESCRIBE(InstancedRenderer)

void InstancedRenderer::Created() {
  constexpr size_t numbers = 6;
  CastShadows = ReceiveShadows = false;
  std::optional<Bounds> all;
  for (const InstancedRendererChunk& chunk : Chunks) {
    if (chunk.Instances.size() % numbers) throw std::invalid_argument("each instance has six numbers");
    std::vector<Instance>& instances = _instances.emplace_back();
    instances.reserve(chunk.Instances.size() / numbers);
    for (size_t i = 0; i < chunk.Instances.size(); i += numbers) {
      const float* number = &chunk.Instances[i];
      Matrix4 placed = Compose({number[0], number[1], number[2]}, FromAxis(Up, number[3]), Vector3(number[4]));
      Matrix4 toWorld = GetTransform().ToWorld() * placed;
      instances.push_back({toWorld, chunk.Mesh->LocalBounds().Transformed(toWorld), number[5]});
      all = all ? all->Joined(instances.back().WorldBounds) : instances.back().WorldBounds;
    }
  }
  _bounds = all.value_or(Bounds{GetTransform().Position(), {}});
}

void InstancedRenderer::Collect(DrawList& list) const {
  if (!GraphicsSettings::EnableEnvironmentInstancing || !list.IsSeen()) return;
  for (size_t i = 0; i < Chunks.size(); i++) {
    list.SetLook(Chunks[i].Material);
    for (const Instance& instance : _instances[i])
      if (list.Seen().MaySee(instance.WorldBounds)) list.AddMesh(*Chunks[i].Mesh, instance.ToWorld, instance.Shade);
  }
}

}  // namespace Rendering
