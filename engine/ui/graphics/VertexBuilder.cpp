/*
 * Collects vertices, indices and sections, where a section notes the index at which its texture
 * takes over. The order of calls therefore counts: SetPicture applies to the triangles added after
 * it.
 */
#include "engine/ui/graphics/VertexBuilder.h"

namespace Engine {

void VertexBuilder::Clear() {
  _vertices.clear();
  _indices.clear();
  _sections.clear();
}

void VertexBuilder::SetPicture(const Texture& picture) {
  // Rectangles in a row that share a texture stay in one section.
  if (!_sections.empty() && _sections.back().Picture == picture) return;
  _sections.push_back({picture, static_cast<uint32_t>(_indices.size())});
}

uint32_t VertexBuilder::AddVertex(Vector2 position, const Color& tint, Vector2 uv) {
  _vertices.push_back({position, uv, tint});
  return static_cast<uint32_t>(_vertices.size() - 1);
}

void VertexBuilder::AddTriangle(uint32_t a, uint32_t b, uint32_t c) {
  // Gives triangles added before any SetPicture a section to belong to.
  if (_sections.empty()) SetPicture({});
  _indices.insert(_indices.end(), {a, b, c});
}

void VertexBuilder::AddRect(const Rect& area, const Rect& uv, const Color& tint) {
  uint32_t first = AddVertex(area.Min(), tint, uv.Min());
  AddVertex({area.Min().x, area.Max().y}, tint, {uv.Min().x, uv.Max().y});
  AddVertex(area.Max(), tint, uv.Max());
  AddVertex({area.Max().x, area.Min().y}, tint, {uv.Max().x, uv.Min().y});
  AddTriangle(first, first + 1, first + 2);
  AddTriangle(first, first + 2, first + 3);
}

}  // namespace Engine
