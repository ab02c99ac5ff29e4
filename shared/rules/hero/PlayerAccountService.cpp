/*
 * Applies a nickname change by writing the new name straight into the profile state that the
 * service holds by reference.
 */
#include "shared/rules/hero/PlayerAccountService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Account {

PlayerAccountService::PlayerAccountService(ProfileBasicState& profileBasicState, SharedContext& sharedContext)
    : Handles(sharedContext), _profileBasicState(profileBasicState) {}

void PlayerAccountService::Process(const ChangeNicknameOperation& operation, DateTime) {
  _profileBasicState.Name = operation.Nickname;
}

}  // namespace Backend::Shared::Services::Account

// Explicit instantiation: the template's code for this service is generated in this source file.
template struct Core::Service<Backend::Shared::Services::Account::PlayerAccountService>;
