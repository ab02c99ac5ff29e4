#include "UnseenGame.h"

#include <chrono>
#include <thread>

#include "backend/PlayerBackend.h"
#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "wiring/KeyBindings.h"

namespace Journey {

namespace {
constexpr Vector2Int ScreenSize{1280, 720};
}  // namespace

UnseenGame::UnseenGame(const Options& options) : _pictures(options.Pictures) {
  Application::Start({"0.1", 1, options.User});
  StoredSettings::Open(options.User);
  Random::Seed(options.Seed);
  _content.emplace(options.Content);
  Screen::Set(ScreenSize, DotsPerInch);
  if (!_pictures.empty()) {
    std::filesystem::create_directories(_pictures);
    _graphics.emplace();
    Graphics::Start(ScreenSize, false);
  }
  _input.emplace();
  _input->SetKeyFingers({Wiring::DefaultKeyBindings(), &UserInterface::FindPoint});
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
  for (float time = 0; time < seconds; time += Step) RunFrame();
}

void UnseenGame::TakePicture(const std::string& name) const {
  if (!_graphics) return;
  Graphics::DrawFrame();
  WritePng(Graphics::Read(), _pictures / (name + ".png"));
}

bool UnseenGame::AgreesWithBackend() {
  using namespace Backend::Shared;
  constexpr int Patience = 60'000;  // milliseconds
  if (!IsOpen()) return false;
  auto& backend = _game->GetContainer().Resolve<Network::IBackendService>();
  Request::GetProfileRequest request;
  request.DeviceIds[Request::UserIdType::DeviceId] = Device::Id();
  auto own = Network::Shared::Serialize(dynamic_cast<Network::PlayerBackend&>(backend).Profile());
  std::optional<bool> agrees;
  Subscriptions owner;
  backend.SendRequest<Response::GetProfileResponse>(request, owner, [&](const auto& response, auto, auto&) {
    agrees = response.Profile && Network::Shared::Serialize(*response.Profile) == own;
  });
  for (int i = 0; i < Patience && !agrees; i++) {
    Frame::Run(Step);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  return agrees.value_or(false);
}

bool UnseenGame::IsOpen() {
  return _game->CurrentContext() && !Scenes::FindFirst<Core::LoadingScreenReferenceContainer>();
}

}  // namespace Journey
