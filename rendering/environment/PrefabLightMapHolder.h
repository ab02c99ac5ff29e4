#pragma once
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"

namespace Rendering {

/// Applies baked lighting to the renderers of a template when it is instantiated. A lightmap replaces their ambient
/// light; lights that stay on still add to it. The meshes need UVs that do not overlap.
///
/// No scene or template of the game uses it.
class PrefabLightMapHolder : public Component {
public:
  /// The region of a lightmap that belongs to one renderer.
  struct RendererLightmapData {
    Handle<MeshRenderer> Renderer;
    int LightmapIndex = 0;                    // into Lightmaps; negative: none
    Vector4 LightmapScaleOffset{1, 1, 0, 0};  // from the mesh's UVs to the lightmap: scale x, y, offset x, y
    RECORD(Renderer, LightmapIndex, LightmapScaleOffset)
  };

  std::vector<const TextureData*> Lightmaps;
  std::vector<RendererLightmapData> RenderersLightmapData;
  std::vector<Handle<Light>> BakedLights;  // switched off, since the lightmaps contain their light

  /// May be called again. An index beyond the lightmaps is logged, and that renderer keeps its ambient light.
  void Apply();

  RECORD(Lightmaps, RenderersLightmapData, BakedLights)

protected:
  void Created() override { Apply(); }
};

}  // namespace Rendering
