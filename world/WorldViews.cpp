#include "world/WorldViews.h"

#include "engine/scene/Scenes.h"
#include "ui/gallery/Gallery.h"
#include "world/dungeon/DungeonInfoService.h"
#include "world/dungeon/DungeonPictures.h"
#include "world/map/HUDMinimapWidget.h"
#include "world/map/MinimapData.h"

namespace Features::World {

using UIBuilder::Gallery;
using UIBuilder::WidgetGroup;

namespace {

/// The map of the town, a corner of which nobody has seen yet.
Minimap::HUDMinimapWidget& BuildMap(Gallery& gallery) {
  auto& map = gallery.Builder().BuildWidget<Minimap::HUDMinimapWidget>("MinimapWidget", WidgetGroup::HUD, 2);
  const auto& town = gallery.Resources().NeedResource<Minimap::MinimapData>("Textures/Rendered/Minimap/hubMinimap");
  auto mask = std::make_shared<TextureData>(16, 16);
  mask->SetPixels({0, 0}, {6, 6}, std::vector<Pixel>(36, Pixel{0, 0, 0, 0}));
  map.SetMinimapTexture(town.Minimap);
  map.SetMask(std::shared_ptr<const TextureData>(mask));
  return map;
}

void Refresh(Gallery& gallery, Minimap::HUDMinimapWidget& map) {
  std::vector<Minimap::MarkerData> markers;
  for (auto [icon, place] : {std::pair("Interactions/DungeonGate", Vector2(0, -0.4f)),
                             {"Units/Merchant", {0.12f, -0.06f}},
                             {"Units/Teacher", {-0.2f, -0.05f}}})
    markers.push_back(
        {.Icon = gallery.Resources().LoadResource<Sprite>(fmt::format("Textures/Icons/{}", icon)), .Position = place});
  map.CurrentMinimapWidget().Refresh({.Offset = {0, 0.1f}, .Coordinates = {0.5f, 0.4f}, .Yaw = 30}, markers);
}

void ShowSmallMap(Gallery& gallery) { Refresh(gallery, BuildMap(gallery)); }

void ShowLargeMap(Gallery& gallery) {
  Minimap::HUDMinimapWidget& map = BuildMap(gallery);
  map.GetTransform().Find("Small")->GetObject().Get<Button>().Clicked.Raise();
  Refresh(gallery, map);
}

void ShowDungeonVersion(Gallery& gallery) {
  gallery.Builder().BuildWidget<Dungeon::DungeonInfoWidget>(
      "DungeonVersionWidget", WidgetGroup::HUD, {.ApplicationVersion = "0.1", .Seed = 2147483646, .Level = "cellar_1"});
}

}  // namespace

void AddWorldViews() {
  Gallery::Add("MinimapWidget", ShowSmallMap);
  Gallery::Add("MinimapWidget.Opened", ShowLargeMap);
  Gallery::Add("DungeonVersionWidget", ShowDungeonVersion);
  Dungeon::AddDungeonPictures();
}

}  // namespace Features::World
