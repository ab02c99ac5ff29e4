#pragma once
#include "core/logging/SharedLogger.h"
#include "shared/data/configs/Configuration.h"
#include "shared/data/Profile.h"
#include "shared/rules/callbacks/OperationCallbacksQueue.h"
#include "shared/rules/meta/MailService.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services {

/// Builds the rules for a player who logs in. One factory serves all of them: it holds what they have in common.
class SharedContextFactory {
public:
  /// Two documents of one kind are refused.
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
