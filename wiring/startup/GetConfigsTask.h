#pragma once
#include "backend/IBackendService.h"
#include "core/context/LoadingTask.h"
#include "core/resources/ITextSerializationService.h"

namespace Wiring {

/// Receives the configuration documents. From then on every service can resolve one of them by its class, and the rules
/// for a player can be built.
class GetConfigsTask : public Core::LoadingTask {
public:
  GetConfigsTask(Core::Container& container, Network::IBackendService& backendService,
                 const Core::ITextSerializationService& textSerializationService,
                 Backend::Shared::Services::Mail::IMailService& mailService);
  void Run() override;

private:
  void Register(const Engine::List<Engine::Text>& documents);

  Core::Container& _container;
  Network::IBackendService& _backendService;
  const Core::ITextSerializationService& _textSerializationService;
  Backend::Shared::Services::Mail::IMailService& _mailService;
};

}  // namespace Wiring
