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

/// The server's persistent state. Each player is a document of his own in one folder, so a damaged one costs the others
/// nothing.
struct ServerState {
  List<std::shared_ptr<Player>> Players;
  RECORD(Players)

  /// A missing folder is a fresh start. A document that can't be read is logged and left out. In place of the folder
  /// there may be a file with all players, from an earlier version of the server. It is converted, and kept beside the
  /// folder with the ending ".file".
  static ServerState Load(const std::filesystem::path& folder);
  /// Writes atomically, so the document is complete whenever the server is killed. Throws a filesystem_error when it
  /// can't be written; the previous one is then still there.
  static void Save(const std::filesystem::path& folder, const Player& player);
};

}  // namespace Backend::DevServer
