#include "world/gallery/WorldViews.h"

#include "engine/platform/Application.h"
#include "engine/scene/Scenes.h"
#include "ui/gallery/SampleTrader.h"
#include "world/arena/ArenaRewardsWindow.h"
#include "world/arena/ArenaWindow.h"
#include "world/dungeon/DungeonInfoService.h"
#include "world/gallery/DungeonPictures.h"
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
      "DungeonVersionWidget", WidgetGroup::HUD,
      {.ApplicationVersion = Application::About().Version, .Seed = 2147483646, .Level = "cellar_1"});
}

/// The leaderboards on a busy day, or before the server has answered.
void ShowArena(Gallery& gallery, int players) {
  using namespace Leaderboard;
  LeaderboardData data;
  for (int i = 1; i <= players; i++)
    data.TopPlayersData.push_back({gallery.Say(i % 3 ? "unit.merchant" : "unit.baker"), i, 500 - i * i});
  data.PlayerData = {"Player", 142, 17};
  auto& board = gallery.Make<ReactiveValue<LeaderboardData>>(data);
  auto& timer = gallery.Make<ReactiveValue<std::string>>(players > 0 ? "167h:59m" : "");
  gallery.Builder().ShowWindow<ArenaWindow>(
      "ArenaWindow", {.OnClose = {},
                      .Title = gallery.Say("arena.title"),
                      .PlaceText = gallery.Say("arena.place"),
                      .NameText = gallery.Say("arena.name"),
                      .ScoreText = gallery.Say("arena.score"),
                      .DailyButtonText = gallery.Say("arena.daily"),
                      .WeeklyButtonText = gallery.Say("arena.weekly"),
                      .Daily = {board, timer, gallery.Say("arena.dailyRewards"), {}},
                      .Weekly = {board, timer, gallery.Say("arena.weeklyRewards"), {}},
                      .ArenaLevel = 12,
                      .Enter = {.OnClick = {},
                                .Currency = gallery.Resources().LoadResource<Sprite>("Textures/Icons/Items/Coin"),
                                .Price = "40",
                                .PurchaseText = gallery.Say("arena.enter")}});
}

void ShowArenaRewards(Gallery& gallery) {
  using namespace Leaderboard;
  auto& trader = gallery.Make<UIBuilder::SampleTrader>(gallery);
  Items::Views::Rewards best{{{Items::Rarity::Epic, nullptr}, {Items::Rarity::Epic, nullptr}},
                             {trader.Make("hard", 10)}};
  Items::Views::Rewards good{{{Items::Rarity::Rare, nullptr}}, {trader.Make("hard", 5)}};
  Items::Views::Rewards other{{{}}, {trader.Make("coin", 200)}};
  gallery.Builder().ShowModalWindow<ArenaRewardsWindow>("ArenaRewardsWindow",
                                                        {.OnClose = {},
                                                         .Title = gallery.Say("arena.dailyRewards"),
                                                         .ItemDataProvider = trader,
                                                         .Rewards = {{"1", best}, {"2-10", good}, {"11-100", other}}});
}

}  // namespace

void AddWorldViews() {
  Gallery::Add("ArenaWindow", [](Gallery& gallery) { ShowArena(gallery, 20); });
  Gallery::Add("ArenaWindow.Waiting", [](Gallery& gallery) { ShowArena(gallery, 0); });
  Gallery::Add("ArenaRewardsWindow", ShowArenaRewards);
  Gallery::Add("MinimapWidget", ShowSmallMap);
  Gallery::Add("MinimapWidget.Opened", ShowLargeMap);
  Gallery::Add("DungeonVersionWidget", ShowDungeonVersion);
  Dungeon::AddDungeonPictures();
}

}  // namespace Features::World
