#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/ColorBytes.h"
#include "engine/render/Material.h"

namespace Engine {

/// A UI vertex. Positions are screen pixels, y up.
struct OverlayVertex {
  Vector2 Position{0};
  Vector2 Uv{0};
  ColorBytes Color{255, 255, 255, 255};  // sRGB and alpha
  Vector2 ElementUv{0};                  // 0 to 1 across the UI element, for shaders such as "RPG/UI/Fill"
};

/// Consecutive triangles that share material, texture and clip rectangle: one draw call.
struct OverlayBatch {
  std::shared_ptr<const Engine::Material> Material;  // null: "RPG/UI/Image"
  Engine::Texture Texture;                           // sampled as "_MainTex"; white if empty
  std::optional<Rect> Clip;                          // scissor rectangle, in screen pixels
  uint32_t FirstIndex = 0;
  uint32_t IndexCount = 0;
};

/// The geometry of one canvas. It is cached on the GPU and uploaded again only when `Revision` changes.
struct OverlayMesh {
  std::vector<OverlayVertex> Vertices;
  std::vector<uint32_t> Indices;  // three per triangle, in drawing order
  std::vector<OverlayBatch> Batches;
  uint64_t Revision = 0;
};

}  // namespace Engine
