/*
 * Flattens the tree below an element into one mesh, parents before their children and siblings in
 * order, which is also the order of drawing. Update first collects a list of items, each holding
 * the revisions, tint, material and clip of one graphic, and compares it with the list from which
 * the present mesh was built. Only when they differ does Add copy the triangles again, in screen
 * space, while FindBatch joins neighbours that are drawn alike.
 */
#include "engine/ui/CanvasMesh.h"

#include "engine/render/text/GlyphAtlas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Mask.h"

namespace Engine {

namespace {

Rect Overlap(const Rect& a, const Rect& b) {
  Vector2 min = glm::max(a.Min(), b.Min());
  // Rectangles that do not meet give a size of zero, not a negative one: 0 to 10 and 20 to 30
  // start at 20 and have no width. The clip stays set, so it is not mistaken for no clip.
  return {min, glm::max(glm::min(a.Max(), b.Max()) - min, Vector2(0))};
}

}  // namespace

void CanvasMesh::Update(RectTransform& root) {
  _items.clear();
  Collect(root, {});
  if (_items == _shown) return;
  // Swapping keeps the memory of both lists for the next calls; the old items left in _items are
  // cleared there.
  std::swap(_items, _shown);
  _mesh.Vertices.clear();
  _mesh.Indices.clear();
  _mesh.Batches.clear();
  for (const Item& item : _shown) Add(item);
  _mesh.Revision++;
}

// The surroundings are passed by value, so what a group or mask changes here reaches the
// descendants but not the siblings.
void CanvasMesh::Collect(RectTransform& element, Surroundings around) {
  if (!element.GetObject().IsActive()) return;
  const RectTransform::Parts& parts = element.GetParts();
  if (parts.Group && parts.Group->IsActive()) around.Alpha *= Clamp01(parts.Group->Alpha);
  // An alpha of zero skips the whole branch, as no group below can raise a product again.
  if (around.Alpha <= 0) return;

  Graphic* graphic = parts.Graphic;
  if (graphic && graphic->IsActive()) {
    // Called before the revision is read, so that the item records the revision of the triangles
    // that Add will fetch.
    graphic->Triangles();
    Color tint = graphic->StateTint;
    tint.A *= around.Alpha;
    _items.push_back({graphic, graphic->TrianglesRevision(), element.GetTransform().Revision(), tint,
                      graphic->SharedMaterial().get(), around.Clip});
  }
  // The element itself is drawn whole: a mask clips only its descendants.
  if (parts.Mask && parts.Mask->IsActive()) {
    Rect box = element.BoxOnScreen();
    around.Clip = around.Clip ? Overlap(*around.Clip, box) : box;
  }
  for (RectTransform* child : element.Children()) Collect(*child, around);
}

void CanvasMesh::Add(const Item& item) {
  const VertexBuilder& triangles = item.Shown->Triangles();
  Matrix4 toScreen = item.Shown->GetTransform().ToWorld();
  // Without rotation or skew, rounding the translation moves the whole graphic onto full pixels,
  // as world units below a canvas are pixels.
  bool isUpright = toScreen[0].y == 0 && toScreen[1].x == 0;
  if (item.Shown->IsSharp() && isUpright) toScreen[3] = Vector4(glm::round(Vector3(toScreen[3])), 1);

  // Solid colours use a white spot in the glyph atlas, so that they can be batched with text.
  bool isPlain = !item.Look && triangles.Sections().size() == 1 && !triangles.Sections()[0].Picture;
  const GlyphImage* blank = isPlain ? &GlyphAtlas::Shared().Blank() : nullptr;

  auto firstVertex = static_cast<uint32_t>(_mesh.Vertices.size());
  // Each vertex also gets its position as a share of this area: in one from -50 to 50, x = 0 gives
  // 0.5. The lower bound on the divisor keeps an area without width or height from dividing by
  // zero.
  Rect area = item.Shown->GetRect().Area();
  for (const VertexBuilder::Vertex& vertex : triangles.Vertices()) {
    Color tint = vertex.Tint * item.Tint;
    _mesh.Vertices.push_back({Vector2(toScreen * Vector4(vertex.Position, 0, 1)),
                              blank ? blank->Area.Position : vertex.Uv, ToBytes(tint.ToVector()),
                              (vertex.Position - area.Position) / glm::max(area.Size, Vector2(1e-3f))});
  }
  for (size_t i = 0; i < triangles.Sections().size(); i++) {
    const VertexBuilder::Section& section = triangles.Sections()[i];
    bool isLast = i + 1 == triangles.Sections().size();
    auto end = isLast ? static_cast<uint32_t>(triangles.Indices().size()) : triangles.Sections()[i + 1].FirstIndex;
    // Must come before the indices are added, because a new batch starts at the current end of the
    // index list.
    OverlayBatch& batch = FindBatch(item, blank ? GlyphAtlas::Shared().Page(blank->Page) : section.Picture);
    for (uint32_t index = section.FirstIndex; index < end; index++)
      _mesh.Indices.push_back(firstVertex + triangles.Indices()[index]);
    batch.IndexCount += end - section.FirstIndex;
  }
}

OverlayBatch& CanvasMesh::FindBatch(const Item& item, const Texture& picture) {
  if (!_mesh.Batches.empty()) {
    // Only the last batch may grow: its indices must be contiguous, and joining an earlier one
    // would draw this graphic beneath those in between.
    OverlayBatch& last = _mesh.Batches.back();
    if (last.Material.get() == item.Look && last.Texture == picture && last.Clip == item.Clip) return last;
  }
  _mesh.Batches.push_back(
      {item.Shown->SharedMaterial(), picture, item.Clip, static_cast<uint32_t>(_mesh.Indices.size()), 0});
  return _mesh.Batches.back();
}

}  // namespace Engine
