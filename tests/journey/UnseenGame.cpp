#include "UnseenGame.h"

#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"

namespace Journey {

namespace {
constexpr Vector2Int ScreenSize{1280, 720};
constexpr float DotsPerInch = 160;
constexpr float Step = 0.02f;  // seconds in a frame
}  // namespace

UnseenGame::UnseenGame(const Options& options) : _pictures(options.Pictures) {
  Application::Start({"0.1", 1, options.User});
  StoredSettings::Open(options.User);
  Random::Seed(options.Seed);
  _content.emplace();
  Screen::Set(ScreenSize, DotsPerInch);
  if (!_pictures.empty()) {
    std::filesystem::create_directories(_pictures);
    _graphics.emplace();
    Graphics::Start(ScreenSize, false);
  }
  _input.emplace();
  _userInterface.emplace(Assets::Load<Font>("Fonts/Main"));
  _game.emplace();
}

UnseenGame::~UnseenGame() {
  _game.reset();
  Scenes::Clear();
  Frame::Settle();
  _userInterface.reset();
  _input.reset();
  if (_graphics) Graphics::Stop();
}

void UnseenGame::Run(float seconds) {
  for (float time = 0; time < seconds; time += Step) Frame::Run(Step);
}

void UnseenGame::TakePicture(const std::string& name) const {
  if (!_graphics) return;
  Graphics::DrawFrame();
  WritePng(Graphics::Read(), _pictures / (name + ".png"));
}

bool UnseenGame::IsOpen() {
  return _game->CurrentContext() && !Scenes::FindFirst<Core::LoadingScreenReferenceContainer>();
}

}  // namespace Journey
