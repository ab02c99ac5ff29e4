#pragma once
#include "engine/render/OverlayMesh.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

/// The triangles of one canvas, put together from those of its graphics. While nothing on the canvas changes, nothing
/// is built and nothing is uploaded to the GPU.
class CanvasMesh {
public:
  /// Visits everything below an element, and rebuilds the mesh when something has changed since the last call.
  void Update(RectTransform& root);

  const OverlayMesh& Triangles() const { return _mesh; }

private:
  /// A graphic and all that its look depends on beside its own fields.
  struct Item {
    Graphic* Shown = nullptr;
    uint64_t Triangles = 0;
    uint32_t Place = 0;
    Color Tint;
    const Material* Look = nullptr;
    std::optional<Rect> Clip;
    bool operator==(const Item&) const = default;
  };
  struct Surroundings {
    float Alpha = 1;
    std::optional<Rect> Clip;
  };

  void Collect(RectTransform& element, Surroundings around);
  void Add(const Item& item);
  /// The batch that takes a graphic's next triangles: the last one, when it is drawn in the same way.
  OverlayBatch& FindBatch(const Item& item, const Texture& picture);

  std::vector<Item> _items;
  std::vector<Item> _shown;
  OverlayMesh _mesh;
};

}  // namespace Engine
