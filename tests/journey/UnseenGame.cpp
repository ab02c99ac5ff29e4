/*
 * Starts the game without a window, drives it frame by frame and compares its profile with the
 * backend's. The constructor prepares the host before it creates the game. Run advances time
 * through the replaceable RunFrame, while AgreesWithBackend runs frames itself until the answer
 * comes.
 */
#include "UnseenGame.h"

#include <chrono>
#include <thread>

#include "backend/PlayerBackend.h"
#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Random.h"
#include "engine/platform/Device.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"

namespace Journey {

UnseenGame::UnseenGame(const Options& options)
    : _pictures(options.Pictures), _host({.UserFolder = options.User, .Content = options.Content}) {
  _host.RequireUserFolder();
  Random::Seed(options.Seed);
  if (!_pictures.empty()) {
    std::filesystem::create_directories(_pictures);
    _host.StartDrawing();
  }
  // Last, so that the game starts with the seed set and, if pictures are wanted, with drawing on.
  _game.emplace();
}

void UnseenGame::Run(float seconds) {
  for (float time = 0; time < seconds; time += Step) RunFrame();
}

void UnseenGame::TakePicture(const std::string& name) const {
  if (_pictures.empty()) return;
  Graphics::DrawFrame();
  WritePng(Graphics::Read(), _pictures / (name + ".png"));
}

Backend::Bytes UnseenGame::LiveProfile() {
  auto& backend = _game->GetContainer().Resolve<Network::IBackendService>();
  return Network::Shared::Serialize(dynamic_cast<Network::PlayerBackend&>(backend).Profile());
}

bool UnseenGame::AgreesWithBackend() {
  using namespace Backend::Shared;
  constexpr int Patience = 60'000;  // milliseconds
  if (!IsOpen()) return false;
  auto& backend = _game->GetContainer().Resolve<Network::IBackendService>();
  Request::GetProfileRequest request;
  request.DeviceIds[Request::UserIdType::DeviceId] = Device::Id();
  // Taken before the request, so changes made by the frames below don't enter the comparison.
  const Backend::Bytes own = LiveProfile();
  std::optional<bool> agrees;
  // Declared after agrees and own, to which the callback refers, so it is destroyed before them.
  Subscriptions owner;
  backend.SendRequest<Response::GetProfileResponse>(request, owner, [&](const auto& response, auto, auto&) {
    agrees = response.Profile && Network::Shared::Serialize(*response.Profile) == own;
  });
  // The answer needs frames to arrive; the pause gives other threads real time. No answer counts
  // as disagreement.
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
