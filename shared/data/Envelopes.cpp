/*
 * Describes the fields of both envelopes and of the requests and responses nested in their Data,
 * which lets Serialize and Deserialize handle them.
 */
#include "shared/data/Envelopes.h"

#include "engine/base/Describe.h"

namespace Backend::Shared::Request {

DESCRIBE(RequestContainer)
DESCRIBE(GetProfileRequest)
DESCRIBE(GetConfigsRequest)
DESCRIBE(ProcessSharedOperation)
DESCRIBE(SyncTimeRequest)
DESCRIBE(FetchLeaderboardRequest)
DESCRIBE(AddLeaderboardPointsRequest)
DESCRIBE(GetMailRequest)

}  // namespace Backend::Shared::Request

namespace Backend::Shared::Response {

// SharedOperationResponse and VoidResponse have no fields, so each is written as an empty list.
DESCRIBE(ResponseContainer)
DESCRIBE(GetProfileResponse)
DESCRIBE(GetConfigsResponse)
DESCRIBE(SyncTimeResponse)
DESCRIBE(LeaderboardPlayerData)
DESCRIBE(LeaderboardData)
DESCRIBE(FetchLeaderboardResponse)
DESCRIBE(GetMailResponse)
DESCRIBE(SharedOperationResponse)
DESCRIBE(VoidResponse)

}  // namespace Backend::Shared::Response
