#include "world/map/MinimapPicture.h"

#include "engine/navigation/Navigation.h"
#include "engine/render/Graphics.h"

namespace Features::Minimap {

Texture RenderMinimap(Bounds box, int resolution) {
  if (!Graphics::IsRunning()) return {};
  box.Center.y = 0;
  box.Extents.z = box.Extents.x;
  std::vector<Pixel> ground;
  for (uint8_t isGround : Navigation::Mask(box, resolution, 1))
    ground.push_back(isGround ? Pixel() : Pixel{0, 0, 0, 0});

  Material borders("RPG/Postprocessing/RenderBorders"), shadow("RPG/Postprocessing/AddDropShadow");
  Material smooth("Hidden/Postprocessing/FXAA");
  borders.SetColor(PropertyId("_Color"), {0.75f, 0.55f, 0.4f, 0.15f});
  borders.SetColor(PropertyId("_FillColor"), {0.5f, 0.4f, 0.3f, 0.03f});
  smooth.SetSwitch(PropertyId("PRESERVE_ALPHA"), true);

  Texture picture = std::make_shared<const TextureData>(resolution, resolution, std::move(ground));
  for (const Material* pass : {&borders, &shadow, &smooth}) {
    auto target = Graphics::Temporary(resolution, resolution);
    Graphics::Blit(picture, target, *pass);
    picture = Texture(std::shared_ptr<const RenderTexture>(target));
  }
  return picture;
}

}  // namespace Features::Minimap
