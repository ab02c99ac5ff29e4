/*
 * Requests the configuration documents, deserializes each one and registers it in the container
 * under its own type. The reply arrives in a callback, where Register runs first and OnComplete
 * last, so that the configs are in place by the time the task counts as done.
 */
#include "wiring/startup/GetConfigsTask.h"

#include "backend/StorageMessagesService.h"
#include "core/container/Service.h"
#include "engine/base/Log.h"

namespace Wiring {

using namespace Engine;
using namespace Backend::Shared;

GetConfigsTask::GetConfigsTask(Core::Container& container, Network::IBackendService& backendService,
                               const Core::ITextSerializationService& textSerializationService,
                               Services::Mail::IMailService& mailService)
    : _container(container),
      _backendService(backendService),
      _textSerializationService(textSerializationService),
      _mailService(mailService) {}

void GetConfigsTask::Run() {
  _backendService.SendRequest<Response::GetConfigsResponse>(
      Request::GetConfigsRequest(), _subscriptions,
      [this](const auto& response, Response::ResponseCode code, const Text& error) {
        if (code != Response::ResponseCode::Success) {
          Log::Error("configs loading failed! error: {}", error);
          // A refusal ends here: nothing is registered and OnComplete is not called.
          return TaskRefused.Raise();
        }
        Log::Info("configs received!");
        Register(response.Configs);
        _container.Resolve<Network::StorageMessagesService>();  // only now: it needs the localization
        OnComplete();
      });
}

void GetConfigsTask::Register(const List<Text>& documents) {
  std::vector<Network::Shared::Configs::Configuration> configs;
  for (const Text& document : documents) {
    // The reference is used up before the next emplace_back, which may reallocate the vector and
    // leave it dangling.
    const auto& config = configs.emplace_back(_textSerializationService.Deserialize(document.View()));
    _container.RegisterInstance(config.Record(), config.Type());
  }
  // Moves the configs into the factory, so it has to come after the loop that fills them.
  _container.RegisterInstance(std::make_unique<Services::SharedContextFactory>(std::move(configs), _mailService));
}

}  // namespace Wiring

template struct Core::Service<Wiring::GetConfigsTask>;
