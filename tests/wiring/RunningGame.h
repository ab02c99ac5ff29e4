#pragma once
#include <gtest/gtest.h>

#include "backend/StoredProfile.h"
#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/platform/Application.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/ui/UserInterface.h"
#include "shared/data/ProfileExtensions.h"
#include "TemporaryFolder.h"
#include "wiring/OpenedContent.h"
#include "wiring/ProjectContext.h"

namespace Wiring {

using namespace Engine;

/// The whole game from its start on, without a window. The player is new, but has the first dungeon behind him and so
/// begins in town, where nobody waits for him. With PICTURES=FOLDER in the environment, a
/// test also shows what the player would see. A complaint in the log fails the test.
class RunningGame : public testing::Test {
protected:
  enum class Beginning { Dungeon, Town };

  /// With the address of a server the game is played on it, from the very first start on.
  explicit RunningGame(ProjectContext::ContextMaker makeContext = &ProjectContext::MakeContext,
                       Beginning beginning = Beginning::Town, const std::string& server = {}) {
    Log::OnLine().Subscribe(_subscriptions, [](const LogLine& line) {
      if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
    });
    Application::Start({"0.1", 1, _user.Path});
    StoredSettings::Open(_user.Path);
    if (beginning == Beginning::Town) StoreTownsman();
    Random::Seed(1);
    std::vector<std::filesystem::path> content{"tests/content", "assets", "build/assets"};
    if (!server.empty()) {
      _user.Write("content/Configs/NetworkSettings.settings.json", fmt::format(R"({{"ServerURL": "{}"}})", server));
      content.insert(content.begin(), _user.Path / "content");
    }
    _content.emplace(content);
    Screen::Set(ScreenSize, 160);
    if (_pictures) StartDrawing();
    _input.emplace();
    _userInterface.emplace(Assets::Load<Font>("Fonts/Main"));
    _game.emplace(makeContext);
  }
  ~RunningGame() override {
    _game.reset();
    StoredSettings::Close();
    _userInterface.reset();
    _input.reset();
    if (_graphics) Graphics::Stop();
  }

  static void StoreTownsman() {
    using namespace Backend::Shared::Data;
    using namespace UserProfile;
    SharedProfile profile = ProfileExtensions::CreateProfile(Backend::Shared::DateTime::TicksUntil1970);
    ProfileExtensions::GetFeatureState<UserProfile::Features::ProfileDungeonsState>(profile)->LastCompletedDungeonId =
        "cellar_1";
    ProfileExtensions::GetFeatureState<UserProfile::Features::ProfileStoryQuestsState>(profile)->LastCompletedQuestId =
        "welcome";
    Network::StoredProfile::Save(profile);
  }

  static bool IsOpen(const std::string& scene) {
    return Scenes::MainName() == scene && !Scenes::FindFirst<Core::LoadingScreenReferenceContainer>();
  }

  void StartDrawing() {
    if (_graphics) return;
    _graphics.emplace();
    Graphics::Start(ScreenSize, false);
  }
  void TakePicture(const std::string& name) const {
    if (!_pictures) return;
    Graphics::DrawFrame();
    WritePng(Graphics::Read(), std::filesystem::path(_pictures) / (name + ".png"));
  }

  static constexpr Vector2Int ScreenSize{1280, 720};
  TemporaryFolder _user;
  const char* _pictures = std::getenv("PICTURES");
  std::optional<GraphicsContext> _graphics;
  std::optional<OpenedContent> _content;
  std::optional<Input> _input;
  std::optional<UserInterface> _userInterface;
  std::optional<ProjectContext> _game;
  Subscriptions _subscriptions;
};

}  // namespace Wiring
