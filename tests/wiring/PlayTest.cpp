#include <gtest/gtest.h>

#include "core/container/Container.h"
#include "core/resources/JsonSerializationService.h"
#include "engine/assets/StoredSettings.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Random.h"
#include "engine/input/Fingers.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Application.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UserInterface.h"
#include "TemporaryFolder.h"
#include "ui/camera/GameCamera.h"
#include "units/camera/CameraController.h"
#include "units/combat/AttackController.h"
#include "units/combat/RegenerationService.h"
#include "units/hero/HeroInteractions.h"
#include "wiring/Classes.h"
#include "world/HubPlayerSpawnService.h"
#include "world/NPCService.h"

namespace Wiring {
namespace {

using namespace Features;

/// Plays the game as a player does, with fingers on the screen, from a fresh profile on. With PICTURES=FOLDER in the
/// environment it also shows what he would see.
class PlayTest : public testing::Test {
protected:
  PlayTest() {
    Application::Start({"0.1", 1, "assets", _user.Path});
    StoredSettings::Open(_user.Path);
    Random::Seed(1);
    AddClasses();
    Assets::Open({"assets", "build/assets"});
    Physics::SetLayers(*Assets::Load<LayerSettings>("Configs/Layers"));
    if (const char* pictures = std::getenv("PICTURES")) {
      _pictures = pictures;
      _graphics.emplace();
      Graphics::Start(ScreenSize, false);
    }
    Screen::Set(ScreenSize, 160);
    _input.emplace();
    _userInterface.emplace(Assets::Load<Font>("Fonts/Main"));
    Open("Hub");
  }
  ~PlayTest() override {
    _game.Dispose();
    Scenes::Clear();
    Frame::Settle();
    _userInterface.reset();
    _input.reset();
    if (_graphics) Graphics::Stop();
    Assets::Close();
  }

  void Open(const std::string& scene) {
    for (const AssetFile* file : Assets::Files().List("Configs", {".json"})) {
      _configs.push_back(Core::JsonSerializationService().Deserialize(file->Read()));
      _game.RegisterInstance(_configs.back().Record(), _configs.back().Type());
    }
    auto load = Scenes::Load(scene);
    ASSERT_TRUE(RunUntil([&] { return load->IsDone(); }));
    using namespace Features;
    auto& update = SceneObject::Make("World Update").Add<EngineWrappers::WorldUpdate>();
    _game.RegisterInstance(update).As<EngineWrappers::ICoroutineExecutor>();
    _game.RegisterInstance<Camera::GameCamera, Camera::IGameCamera>(*Scenes::FindFirst<Camera::GameCamera>());
    _game.RegisterInstance(Core::HubSpawnParameters{"Default"});
    _game.Register<Core::ResourcesService>();
    _game.Register<Core::LocalizationService>();
    _game.Register<Core::ComponentsPoolService>();
    _game.Register<Sounds::SoundService>();
    _game.Register<Teams::TeamsService>();
    _game.Register<Units::UnitsService>();
    _game.Register<UIBuilder::UIBuilderService>();
    _game.Register<Player::ProjectileBlockerService>();
    _game.Register<Player::ProjectilesController>();
    _game.Register<Player::Skills::DamageProcessors::DamageProcessService>();
    _game.Register<Player::AttackController>();
    _game.Register<Death::DeathService>();
    _game.Register<Player::HeroUnitSelectionService>();
    _game.Register<Player::JoystickPlayerInput>();
    _game.Register<Player::HeroFeatures>();
    _game.Register<Player::CustomInteractablesService>();
    _game.Register<Player::InteractionController>();
    _game.Register<Player::PlayerController>();
    _game.Register<Player::HeroInteractions>();
    _game.Register<Player::CameraController>();
    _game.Register<World::NPCService, Player::INPCService>();
    _game.Register<World::HubPlayerSpawnService, World::PlayerSpawnService>();
    _game.Resolve<Player::INPCService>();
    _game.Resolve<World::PlayerSpawnService>();
    _game.Resolve<Player::CameraController>();
    _game.Resolve<Player::HeroInteractions>();
  }

  static void Run(float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  }
  /// Lets the game go on until something is so, and says whether it came to be.
  static bool RunUntil(const std::function<bool()>& isSo, float atMost = 20) {
    for (float time = 0; time < atMost && !isSo(); time += 0.02f) Frame::Run(0.02);
    return isSo();
  }

  void Press(const std::string& element, Vector2 offset = {0, 0}) {
    auto point = UserInterface::FindPoint(element, offset);
    ASSERT_TRUE(point) << element;
    Fingers::Down(Fingers::Source::Screen, 1, *point);
  }
  void Release() { Fingers::Up(Fingers::Source::Screen, 1, {0, 0}); }

  /// Pushes the stick for a while.
  void Walk(Vector2 direction, float seconds) {
    auto middle = UserInterface::FindPoint("JoystickRect", {0, 0});
    ASSERT_TRUE(middle);
    Fingers::Down(Fingers::Source::Screen, 1, *middle);
    Run(0.04f);
    Fingers::Move(Fingers::Source::Screen, 1, *middle + direction * 80.0f);
    Run(seconds);
    Fingers::Up(Fingers::Source::Screen, 1, *middle);
    Run(0.04f);
  }

  void TakePicture(const std::string& name) {
    if (!_graphics) return;
    Graphics::DrawFrame();
    WritePng(Graphics::Read(), _pictures / (name + ".png"));
  }

  template <class T>
  T& Get() {
    return _game.Resolve<T>();
  }
  bool IsHeroThere() {
    return Scenes::FindFirst<Player::UIJoystick>() && Get<Units::UnitsService>().GetUnitSpawned("Hero");
  }
  Transform& Hero() { return Get<Units::UnitsService>().GetUnitView("Hero").GetTransform(); }

  static constexpr Vector2Int ScreenSize{1280, 720};
  TemporaryFolder _user;
  std::filesystem::path _pictures;
  std::optional<GraphicsContext> _graphics;
  std::optional<Input> _input;
  std::optional<UserInterface> _userInterface;
  std::list<Network::Shared::Configs::Configuration> _configs;
  Core::Container _game;
};

TEST_F(PlayTest, TheHeroWalksThroughTheTownAndTheCameraStaysWithHim) {
  ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
  Run(0.5f);
  TakePicture("town-1-start");
  Vector3 start = Hero().Position();
  Walk({0.7f, 0.7f}, 2);
  TakePicture("town-2-right");
  Walk({0, 1}, 3);
  TakePicture("town-3-away");
  Walk({-1, 0}, 1.5f);
  TakePicture("town-4-left");
  Vector3 end = Hero().Position();
  EXPECT_GT(glm::distance(start, end), 10);
  Run(1);
  TakePicture("town-5-stand");
  EXPECT_EQ(Hero().Position(), end);
  EXPECT_LT(glm::distance(Player::CameraController::CurrentCamera()->GetTransform().Position(), end), 10);
}

}  // namespace
}  // namespace Wiring
