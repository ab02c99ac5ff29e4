#pragma once
#include "core/logging/SharedLogger.h"
#include "shared/data/configs/Configuration.h"
#include "shared/data/Profile.h"
#include "shared/rules/callbacks/OperationCallbacksQueue.h"
#include "shared/rules/meta/MailService.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services {

/// Builds the rules for a player who logs in. One factory serves all players and holds what they share.
class SharedContextFactory {
public:
  /// Throws for two documents of one type.
  SharedContextFactory(std::vector<Network::Shared::Configs::Configuration> configs, Mail::IMailService& mailService);

  /// The context changes the given profile and reports to the given queue. All three, and this factory, must outlive
  /// it.
  std::unique_ptr<SharedContext> Create(SharedProfile& sharedProfile, const Text& userId,
                                        OperationCallbacksQueue& operationCallbacksQueue, ISharedLogger& logger);

private:
  std::vector<Network::Shared::Configs::Configuration> _configs;
  Container _globalContainer;
};

}  // namespace Backend::Shared::Services
