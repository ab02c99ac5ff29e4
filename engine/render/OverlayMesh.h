#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/ColorBytes.h"
#include "engine/render/Material.h"

namespace Engine {

/// A corner of a triangle of the user interface. Positions are pixels of the screen with y up.
struct OverlayVertex {
  Vector2 Position{0};
  Vector2 Uv{0};
  ColorBytes Color{255, 255, 255, 255};  // red, green, blue, alpha, as written
  Vector2 ElementUv{0};                  // across its element, from 0 to 1, for shaders such as "RPG/UI/Fill"
};

/// Triangles that follow each other and share material, texture and clipping.
struct OverlayBatch {
  std::shared_ptr<const Engine::Material> Material;  // none: "RPG/UI/Image"
  Engine::Texture Texture;                           // read as "_MainTex"; none is white
  std::optional<Rect> Clip;                          // pixels of the screen; nothing outside is drawn
  uint32_t FirstIndex = 0;
  uint32_t IndexCount = 0;
};

/// The finished triangles of one canvas. They are sent to the graphics device when `Revision` has changed and stay
/// there until it changes again.
struct OverlayMesh {
  std::vector<OverlayVertex> Vertices;
  std::vector<uint32_t> Indices;  // three a triangle, drawn in this order
  std::vector<OverlayBatch> Batches;
  uint64_t Revision = 0;
};

}  // namespace Engine
