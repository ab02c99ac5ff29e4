/*
 * Holds the configuration and mail service in one global container and creates a child container
 * for each player. The child receives the player's queue, logger and profile parts, then moves
 * into the new SharedContext.
 */
#include "shared/rules/SharedContextFactory.h"

namespace Backend::Shared::Services {

SharedContextFactory::SharedContextFactory(std::vector<Network::Shared::Configs::Configuration> configs,
                                           Mail::IMailService& mailService)
    : _configs(std::move(configs)) {
  // Loops over the member, since the parameter has been moved from.
  for (const auto& config : _configs) _globalContainer.RegisterInstance(config.Record(), config.Type());
  _globalContainer.RegisterInstance(mailService);
}

std::unique_ptr<SharedContext> SharedContextFactory::Create(SharedProfile& sharedProfile, const Text& userId,
                                                            OperationCallbacksQueue& operationCallbacksQueue,
                                                            ISharedLogger& logger) {
  auto container = std::make_unique<Container>(&_globalContainer);
  container->RegisterInstance(operationCallbacksQueue);
  container->RegisterInstance(logger);
  for (const auto& state : sharedProfile.FeatureStates) {
    ProfileFeatureState& feature = *state;
    // The cast to void* gives the address of the complete object, and typeid its dynamic type, so
    // a state is registered as its concrete class, not as ProfileFeatureState.
    container->RegisterInstance(dynamic_cast<void*>(&feature), typeid(feature));
  }
  container->RegisterInstance(&sharedProfile, typeid(sharedProfile));
  return std::make_unique<SharedContext>(std::move(container), userId);
}

}  // namespace Backend::Shared::Services
