#pragma once
#include "backend/IBackendService.h"

namespace Network {

/// The player's profile on this device: a text in the stored settings.
class StoredProfile {
public:
  /// What he goes on with when his profile can't be read.
  enum class Substitute { ProfileOfLastStart, NewProfile };
  /// Raised while the profile is loaded.
  static Event<Substitute>& Damaged();

  static void Save(const SharedProfile& profile);

  /// The stored profile, completed with the features that came since, or one for a new player. A damaged text is set
  /// aside, and the profile of the last good start takes its place.
  static std::shared_ptr<SharedProfile> LoadOrCreate(DateTime now);
};

}  // namespace Network
