/*
 * Declares the handler for nickname changes, which edits one part of the profile.
 */
#pragma once
#include "shared/data/Operations.h"
#include "shared/data/Profile.h"
#include "shared/rules/ISharedOperationHandler.h"

namespace Backend::Shared::Services {
// A forward declaration is enough, since the constructor only takes a reference.
class SharedContext;
}

namespace Backend::Shared::Services::Account {

/// The name that other players see.
class PlayerAccountService : public Handles<ChangeNicknameOperation> {
public:
  PlayerAccountService(ProfileBasicState& profileBasicState, SharedContext& sharedContext);

  void Process(const ChangeNicknameOperation& operation, DateTime utcTime) override;

private:
  // Held by reference, so it must outlive the service.
  ProfileBasicState& _profileBasicState;
};

}  // namespace Backend::Shared::Services::Account
