/*
 * Draws the game in several lands and judges the pixels that it reads back. One test changes a
 * setting at a time while the clock stands still, so that a difference can only come from the
 * setting. Another hides units and loot and counts the pixels that change, and the last applies
 * random settings and compares the picture with one drawn without the camera's chain of effects.
 * They share a fixture that starts drawing before the game and finally resets the time scale,
 * graphics level and frame rate, which are global and would reach the next test.
 */
#include <malloc.h>

#include <numeric>

#include "backend/IBackendService.h"
#include "core/context/CurrentDungeonConfig.h"
#include "engine/base/EnumNames.h"
#include "engine/render/Camera.h"
#include "engine/tasks/Clock.h"
#include "items/ground/DropController.h"
#include "PlayedGame.h"
#include "rendering/GraphicsService.h"
#include "rendering/GraphicsSettings.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "shared/data/Operations.h"
#include "ui/camera/IGameCamera.h"
#include "ui/settings/SettingsWindow.h"
#include "units/combat/DeathService.h"
#include "world/boss/UterusBossSpawnService.h"

namespace Wiring {
namespace {

using Core::ContextType;
using Rendering::GraphicsLevel;

struct Land {
  const char* Name;
  ContextType Type;
  // Null for a land that is no dungeon; GoTo then passes no dungeon configuration.
  const char* Dungeon = nullptr;
};
constexpr std::array<Land, 6> Lands{{{"town", ContextType::Hub},
                                     {"arena", ContextType::Arena},
                                     {"cellar", ContextType::Dungeon, "cellar_2"},
                                     {"crypt", ContextType::Dungeon, "crypt_2"},
                                     {"mine", ContextType::Dungeon, "mine_2"},
                                     {"maw", ContextType::Uterus}}};

/// What the player sees of the world in each land, whatever he has chosen in the settings.
class PictureSettingsTest : public PlayedGame {
protected:
  void SetUp() override {
    StartDrawing();
    PlayedGame::SetUp();
  }
  // Runs after a failed ASSERT too, so a test may stop the clock and return early.
  ~PictureSettingsTest() override {
    Clock::SetTimeScale(1);
    Rendering::ApplyLevel(GraphicsLevel::High);
    Application::SetTargetFrameRate(0);
  }

  Units::UnitsService& Units() { return Get<Units::UnitsService>(); }

  void GoTo(const Land& land) {
    Core::ContextParameters parameters;
    if (land.Dungeon) parameters.Append(Core::CurrentDungeonConfig{.Id = land.Dungeon, .Seed = 3});
    _game->SwitchContext(land.Type, std::move(parameters));
    // Lets the switch begin, so that the hero of the scene being left doesn't satisfy the wait
    // below.
    Run(0.1f);
    ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
    Run(0.5f);
  }

  /// The world without the user interface.
  static TextureData Look() {
    // Draws without running a game frame, so two calls in a row show the same moment.
    Graphics::SetOverlays({});
    Graphics::DrawFrame();
    return Graphics::Read();
  }

  /// Taps a choice of the settings window.
  void Choose(const std::string& choice) {
    auto* window = Scenes::FindFirst<Features::Settings::SettingsWindow>();
    ASSERT_TRUE(window);
    Transform* button = window->GetTransform().Find("Panel/Sheet/" + choice);
    ASSERT_TRUE(button) << choice;
    auto corners = RectTransform::Of(button->GetObject()).WorldCorners();
    // Corners 0 and 2 lie diagonally opposite, so their mean is the centre: (100, 50) and (180,
    // 90) give (140, 70).
    Vector2 middle = (corners[0] + corners[2]) / 2.0f;
    Fingers::Down(Fingers::Source::Screen, 1, middle);
    Run(0.04f);
    Fingers::Up(Fingers::Source::Screen, 1, middle);
    Run(0.04f);
    EXPECT_TRUE(button->Find("Active")->GetObject().IsActive()) << choice;
  }
};

TEST_F(PictureSettingsTest, ATapChangesTheNextFrameAndHoldsAfterARestart) {
  Screen::Set(ScreenSize, 400);  // a phone's
  Tap("Settings");
  Run(0.5f);
  // Starts from the opposite of each choice in the loop below, so that every tap there is a real
  // change.
  for (const char* choice : {"Resolution/High", "Sharpening/Off", "Bloom/Off", "Upscaling/Off", "Smoothing/Off"})
    Choose(choice);
  Clock::SetTimeScale(0);  // nothing else may change the picture
  Run(0.04f);
  for (const char* choice : {"Bloom/On", "Smoothing/On", "Sharpening/On", "Resolution/Low", "Upscaling/On"}) {
    TextureData before = Look();
    // Two pictures of the same state have to be equal first, or the difference after the tap would
    // prove nothing.
    EXPECT_EQ(before.Pixels(), Look().Pixels());
    Choose(choice);
    EXPECT_NE(before.Pixels(), Look().Pixels()) << choice;
  }
  Choose("Frames/Medium");
  EXPECT_EQ(Application::TargetFrameRate(), 60);

  _game.reset();
  Clock::SetTimeScale(1);
  // The settings are static and outlive the game. Applying a level over them makes sure that the
  // values checked below come from the user's folder and not from memory.
  Rendering::ApplyLevel(GraphicsLevel::High);
  StoredSettings::Open(_user.Path);
  _game.emplace();
  EXPECT_EQ(GraphicsSettings::RenderScale, 0.4f);
  EXPECT_TRUE(GraphicsSettings::UseUpscaler && GraphicsSettings::EnableSharpFilter);
  EXPECT_EQ(GraphicsSettings::FPS, 60);
}

/// A fight in each land. With PICTURES=FOLDER it is shown as phones of each kind draw it.
class FightPictureTest : public PictureSettingsTest {
protected:
  /// Sets up a fight: two enemies, and an item on the ground.
  void Begin(const Land& land) {
    bool isHall = land.Type == ContextType::Uterus;
    if (isHall) {
      // In the maw the hero is first moved to 6 units from the boss, because the enemies and the
      // item are placed around wherever he stands.
      const Transform& boss = Units().GetUnitView(Get<Bosses::UterusBossSpawnService>().BossUnitId()).GetTransform();
      Units().GetUnitView("Hero").Agent().Warp(boss.Position() - Vector3(0, 0, 6));
    }
    const Vector3 middle = Hero().Position();
    // Subscribed before the operation that drops the item, so that its arrival isn't missed, and
    // kept until the frames at the end of this method have run.
    Subscriptions landing;
    Get<Items::Controllers::DropController>().ItemAddedToWorld.Subscribe(
        landing, [this](const auto&, const Handle<Items::Views::ItemView>& view) { _loot = view; });
    Get<Network::IBackendService>().ProcessSharedOperation(
        Backend::Shared::Operations::DebugEquipmentGenerationOperation{
            .Rarity = Network::Shared::Configs::Rarity::Rarity::Rare,
            .EquipmentSubType = "sword",
            .PlayerLevel = 1,
            .Position = Network::AsNetworkVector(middle + Vector3(1.5f, 0, 0))});
    Units().Spawn("left", isHall ? "MawSpawn" : "Imp", Near(middle + Vector3(-1.6f, 0, 2)), {0, 180, 0}, "Melee");
    Units().Spawn("right", "SkeletonArcher", Near(middle + Vector3(1.4f, 0, 3)), {0, 180, 0}, "Ranged");
    Run(1.6f);
  }
  // Moves a place to the nearest walkable point within 4 units, or leaves it as it is when there
  // is none.
  static Vector3 Near(Vector3 place) { return Navigation::Nearest(place, 4).value_or(place); }

  /// How many pixels change when the object's renderers are disabled.
  static int CountPoints(SceneObject& thing, const TextureData& with) {
    std::vector<Renderer*> renderers = thing.FindAllInChildren<Renderer>();
    // Renderers that are already disabled are left out, or the loop that restores the others would
    // switch them on.
    std::erase_if(renderers, [](Renderer* renderer) { return !renderer->IsEnabled(); });
    for (Renderer* renderer : renderers) renderer->SetEnabled(false);
    TextureData without = Look();
    for (Renderer* renderer : renderers) renderer->SetEnabled(true);
    int count = 0;
    for (size_t i = 0; i < with.Pixels().size(); i++) {
      Pixel a = with.Pixels()[i], b = without.Pixels()[i];
      // Adds one when the three channels together differ by more than 60: a grey of 100 against 80
      // gives exactly 60 and doesn't count, against 79 it gives 63 and does.
      count += std::abs(a.R - b.R) + std::abs(a.G - b.G) + std::abs(a.B - b.B) > 60;
    }
    return count;
  }

  Handle<Items::Views::ItemView> _loot;
};

TEST_F(FightPictureTest, WhoeverFightsAndWhatLiesThereIsSeenOnTheWeakestPhone) {
  Screen::Set({1600, 720}, 400);
  for (const Land& land : Lands) {
    SCOPED_TRACE(land.Name);
    GoTo(land);
    Begin(land);
    Clock::SetTimeScale(0);  // one moment for all pictures
    for (GraphicsLevel level : {GraphicsLevel::High, GraphicsLevel::Medium, GraphicsLevel::Low}) {
      Rendering::ApplyLevel(level);
      Run(0.04f);
      TakePicture(fmt::format("{}-{}", land.Name, EnumName(level)));
    }
    // The loop has ended on Low, so the counts below are made at the lowest level.
    TextureData picture = Look();
    for (const char* unitId : {"Hero", "left", "right"})
      EXPECT_GT(CountPoints(Units().GetUnitView(unitId).GetObject(), picture), 700) << unitId;
    ASSERT_TRUE(_loot);
    EXPECT_GT(CountPoints(_loot->GetObject(), picture), 70);
    // Time has to run again before GoTo waits for the next land.
    Clock::SetTimeScale(1);
  }
}

/// Somebody who tries out everything at once.
class RestlessPlayerTest : public PictureSettingsTest {
protected:
  void ChangeSettings() {
    auto& graphics = _game->GetContainer().Resolve<Rendering::GraphicsService>();
    for (const char* name : {"EnableBloom", "EnableDoF", "EnableFXAA", "EnableSharpFilter", "EnableSSAO", "UseUpscaler",
                             "EnableEnvironmentInstancing"})
      graphics.SetOverride(name, Random::Range(0, 2) == 0);
    graphics.SetOverride("RenderScale", Random::Range(0.3f, 1.0f));
    Screen::Set({Random::Range(200, 900), Random::Range(200, 600)}, 400);
  }
  /// A window that covers everything, so that the world isn't drawn meanwhile.
  void OpenAndCloseAWindow() {
    const char* button = Random::Range(0, 2) ? "Inventory" : "Formation";
    // Where the button is absent, this change simply goes without a window.
    if (!UserInterface::FindPoint(button, {0, 0})) return;
    Tap(button);
    Run(0.5f);
    // Not Look(), which clears the overlays and might leave out the very window that is to be
    // seen.
    Graphics::DrawFrame();
    EXPECT_GT(Brightness(Graphics::Read()), 20) << button;
    Tap("Close");
    Run(0.5f);
  }

  /// Expects the same brightness and layout as without post-processing.
  void ExpectWhole() {
    Engine::Camera* camera = Get<Features::Camera::IGameCamera>().Camera();
    ASSERT_TRUE(camera && camera->ChainEnabled);
    TextureData picture = Look();
    camera->ChainEnabled = false;
    TextureData plain = Look();
    camera->ChainEnabled = true;
    // The two checks complement each other: brightness finds a picture that has gone black or
    // white, likeness one that is as bright as it should be but shows something else.
    EXPECT_NEAR(Brightness(picture), Brightness(plain), 24);
    EXPECT_GT(Likeness(picture, plain), 0.65f);
  }

  /// Measures at a fixed place and screen size, once render targets of other sizes have been released.
  void PrintMemory(int round) {
    Screen::Set({200, 200}, 400);
    GoTo(Lands[0]);
    for (int frame = 0; frame < 100; frame++) Graphics::DrawFrame();
    // Prints the bytes that malloc has handed out and not got back, so a figure that keeps rising
    // from round to round shows growing memory.
    fmt::print("round {}: {} KB\n", round, mallinfo2().uordblks / 1024);
  }

  static float Brightness(const TextureData& picture) {
    std::vector<float> parts = PartsOf(picture);
    return std::accumulate(parts.begin(), parts.end(), 0.f) / float(parts.size());
  }
  /// The correlation of two images' details, whatever their colours: 1 for the same layout, 0 for unrelated ones.
  static float Likeness(const TextureData& a, const TextureData& b) {
    std::vector<float> ofA = DetailsOf(a), ofB = DetailsOf(b);
    auto product = [](const auto& x, const auto& y) { return std::inner_product(x.begin(), x.end(), y.begin(), 0.f); };
    // Divides by the lengths of both lists, so contrast drops out: details 3, -3 against 6, -6
    // give 36 / sqrt(18 * 72) = 1. The lower limit of 1 keeps two flat pictures from dividing by
    // zero; their likeness is 0.
    return product(ofA, ofB) / std::sqrt(std::max(product(ofA, ofA) * product(ofB, ofB), 1.f));
  }

  static constexpr int Columns = 24, Rows = 16;
  /// How much brighter each part of a picture is than those around it.
  static std::vector<float> DetailsOf(const TextureData& picture) {
    constexpr float Most = 12;  // no light may outshine the rest
    std::vector<float> parts = PartsOf(picture), details;
    // Skips the rim, whose parts lack a neighbour on some side, so the pointer offsets below stay
    // inside the list. Of 24 by 16 parts, 22 by 14 remain.
    for (int row = 1; row < Rows - 1; row++)
      for (int column = 1; column < Columns - 1; column++) {
        const float* part = &parts[size_t(row * Columns + column)];
        float around = (part[-1] + part[1] + part[-Columns] + part[Columns]) / 4;
        // A part of 50 among neighbours of 20, 30, 40 and 30 is 20 brighter than their mean, and
        // is cut to 12.
        details.push_back(std::clamp(*part - around, -Most, Most));
      }
    return details;
  }
  static std::vector<float> PartsOf(const TextureData& picture) {
    std::vector<float> sums(Columns * Rows), counts(Columns * Rows);
    for (int y = 0; y < picture.Height(); y++)
      for (int x = 0; x < picture.Width(); x++) {
        // Relies on integer division from left to right: the row must be whole before it is
        // multiplied by Columns. In a picture of 1600 by 720, the pixel (800, 360) has row 8 and
        // column 12, which is part 8 * 24 + 12 = 204.
        size_t part = size_t(y * Rows / picture.Height() * Columns + x * Columns / picture.Width());
        Pixel pixel = picture.At(x, y);
        sums[part] += float(pixel.R + pixel.G + pixel.B) / 3;
        counts[part]++;
      }
    // Needs a picture of at least 24 by 16 pixels, so that no part has a count of zero.
    for (size_t i = 0; i < sums.size(); i++) sums[i] /= counts[i];
    return sums;
  }
};

/// With MINUTES in the environment he goes on for so long, and it is shown whether memory grows.
TEST_F(RestlessPlayerTest, WhateverHeChangesThePictureStaysWhole) {
  const char* minutes = std::getenv("MINUTES");
  // Without MINUTES the end is already reached, and the loop below runs just once. The time is
  // checked between rounds, so a round that has begun is finished.
  auto end = std::chrono::steady_clock::now() + std::chrono::seconds(minutes ? std::atoi(minutes) * 60 : 0);
  int round = 0;
  do {
    for (const Land& land : Lands) {
      SCOPED_TRACE(fmt::format("{} in round {}", land.Name, round));
      GoTo(land);
      for (int change = 0; change < 3; change++) {
        ChangeSettings();
        Run(0.1f);
        // Opens the window after a different change in each round: after the first in round 0, the
        // second in round 1, the third in round 2, and so on in turn.
        if (change == round % 3) OpenAndCloseAWindow();
        TakePicture(fmt::format("restless-{}-{}-{}", round, land.Name, change));
        ExpectWhole();
      }
    }
    if (minutes) PrintMemory(round);
    round++;
  } while (std::chrono::steady_clock::now() < end && !HasFailure());
}

}  // namespace
}  // namespace Wiring
