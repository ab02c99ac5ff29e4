#pragma once
#include "engine/base/Color.h"
#include "engine/base/Shapes.h"
#include "engine/render/Texture.h"

namespace Engine {

/// Collects the triangles of one graphic, in units of the canvas from its pivot.
class VertexBuilder {
public:
  struct Vertex {
    Vector2 Position{0};
    Vector2 Uv{0};
    Color Tint;
  };
  /// Triangles with one texture, from an index on to the next section.
  struct Section {
    Texture Picture;
    uint32_t FirstIndex = 0;
  };

  void Clear();

  /// What follows shows this texture; none is plain colour.
  void SetPicture(const Texture& picture);
  uint32_t AddVertex(Vector2 position, const Color& tint, Vector2 uv = Vector2(0));
  void AddTriangle(uint32_t a, uint32_t b, uint32_t c);
  /// An axis-aligned rectangle that shows a part of the texture.
  void AddRect(const Rect& area, const Rect& uv, const Color& tint);

  const std::vector<Vertex>& Vertices() const { return _vertices; }
  const std::vector<uint32_t>& Indices() const { return _indices; }
  const std::vector<Section>& Sections() const { return _sections; }

private:
  std::vector<Vertex> _vertices;
  std::vector<uint32_t> _indices;
  std::vector<Section> _sections;
};

}  // namespace Engine
