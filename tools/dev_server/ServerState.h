#pragma once
#include "shared/data/Mail.h"
#include "shared/data/Profile.h"

namespace Backend::DevServer {

using Letters = OrderedMap<std::string, Shared::Services::Mail::MailData>;

/// The points on one leaderboard; they count only in the period in which they were won.
struct Score {
  int64_t Period = 0;
  int64_t Points = 0;
  RECORD(Period, Points)
};

struct Player {
  Text DeviceId;
  Text Id;
  std::shared_ptr<Shared::Data::UserProfile::SharedProfile> Profile;
  Letters Mail;
  Score Daily;
  Score Weekly;
  RECORD(DeviceId, Id, Profile, Mail, Daily, Weekly)
};

/// The server's persistent state, kept in one file.
struct ServerState {
  List<std::shared_ptr<Player>> Players;
  RECORD(Players)

  /// A missing file is a fresh start.
  static ServerState Load(const std::string& file);
  /// Writes atomically, so the file is complete whenever the server is killed.
  void Save(const std::string& file) const;
};

}  // namespace Backend::DevServer
