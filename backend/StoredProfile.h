#pragma once
#include "backend/IBackendService.h"

namespace Network {

/// The local save: the player's profile as Base64 in the stored settings.
class StoredProfile {
public:
  /// What replaces a profile that can't be read.
  enum class Substitute { ProfileOfLastStart, NewProfile };
  /// Raised by LoadOrCreate when the stored profile is damaged.
  static Event<Substitute>& Damaged();

  static void Save(const SharedProfile& profile);

  /// The stored profile, with defaults for the feature states that it lacks, or a new profile. A damaged one is kept
  /// under another key and replaced by the backup from the last good start.
  static std::shared_ptr<SharedProfile> LoadOrCreate(DateTime now);
};

}  // namespace Network
