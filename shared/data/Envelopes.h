#pragma once
#include "engine/base/List.h"
#include "engine/base/Maps.h"
#include "engine/base/TypeList.h"
#include "shared/data/Mail.h"
#include "shared/data/Operations.h"
#include "shared/data/Profile.h"

// The client-server protocol: one envelope each way, whose Data is a nested document.

namespace Backend::Shared::Request {

enum class RequestType {
  GetProfileRequest,
  ChangeNicknameRequest,  // never sent: the name changes by an operation
  GetConfigsRequest,
  ProcessSharedOperation,
  SyncTimeRequest,
  FetchLeaderboardRequest,
  AddLeaderboardPointsRequest,
  GetMailRequest,
};

/// The type of id that a device presents at login.
enum class UserIdType { DeviceId, PlatformAccount, SocialAccount };

struct RequestContainer {
  Request::RequestType RequestType{};
  Text UserId;  // none before the login
  Bytes Data = nullptr;
  RECORD(RequestType, UserId, Data)
};

struct GetProfileRequest {
  static constexpr auto Key = RequestType::GetProfileRequest;

  OrderedMap<UserIdType, Text> DeviceIds = nullptr;
  RECORD(DeviceIds)
};

struct GetConfigsRequest {
  static constexpr auto Key = RequestType::GetConfigsRequest;
  RECORD()
};

/// An operation that the client has already applied, with the whole resulting profile.
struct ProcessSharedOperation {
  static constexpr auto Key = RequestType::ProcessSharedOperation;

  Services::SharedOperationType OperationType{};
  int32_t Hash = 0;  // of the bytes of SharedProfile
  Bytes OperationData = nullptr;
  Bytes SharedProfile = nullptr;
  int64_t Ticks = 0;  // the server's time at which the operation was applied
  RECORD(OperationType, Hash, OperationData, SharedProfile, Ticks)
};

struct SyncTimeRequest {
  static constexpr auto Key = RequestType::SyncTimeRequest;
  RECORD()
};

struct FetchLeaderboardRequest {
  static constexpr auto Key = RequestType::FetchLeaderboardRequest;
  RECORD()
};

struct AddLeaderboardPointsRequest {
  static constexpr auto Key = RequestType::AddLeaderboardPointsRequest;

  int64_t Points = 0;
  RECORD(Points)
};

struct GetMailRequest {
  static constexpr auto Key = RequestType::GetMailRequest;
  RECORD()
};

using AllRequests = TypeList<GetProfileRequest, GetConfigsRequest, ProcessSharedOperation, SyncTimeRequest,
                             FetchLeaderboardRequest, AddLeaderboardPointsRequest, GetMailRequest>;

}  // namespace Backend::Shared::Request

namespace Backend::Shared::Response {

enum class ResponseCode { Success, Error, Maintenance, Outdated };

struct ResponseContainer {
  ResponseCode Code{};
  Text ErrorText;
  Bytes Data = nullptr;
  RECORD(Code, ErrorText, Data)
};

struct GetProfileResponse {
  static constexpr int32_t Tester = 1;  // the user type that gets the console and the debug tools

  Text Id;
  std::shared_ptr<Data::UserProfile::SharedProfile> Profile;
  int32_t UserType = 0;
  RECORD(Id, Profile, UserType)
};

struct GetConfigsResponse {
  List<Text> Configs = nullptr;  // one JSON document each
  RECORD(Configs)
};

struct SyncTimeResponse {
  int64_t Ticks = 0;
  RECORD(Ticks)
};

struct LeaderboardPlayerData {
  Text Name;
  int64_t Position = 0;
  int64_t Points = 0;
  RECORD(Name, Position, Points)
};

struct LeaderboardData {
  List<LeaderboardPlayerData> TopPlayersData = nullptr;
  LeaderboardPlayerData PlayerData;  // of the requesting player
  int64_t StartTicks = 0;
  RECORD(TopPlayersData, PlayerData, StartTicks)
};

struct FetchLeaderboardResponse {
  LeaderboardData DailyLeaderboard;
  LeaderboardData WeeklyLeaderboard;
  RECORD(DailyLeaderboard, WeeklyLeaderboard)
};

struct GetMailResponse {
  OrderedMap<std::string, Services::Mail::MailData> Mail = nullptr;  // by the letters' ids
  RECORD(Mail)
};

struct SharedOperationResponse {
  RECORD()
};

struct VoidResponse {
  RECORD()
};

}  // namespace Backend::Shared::Response
