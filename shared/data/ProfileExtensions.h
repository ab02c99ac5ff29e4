#pragma once
#include "shared/data/Profile.h"

namespace Backend::Shared::Data::UserProfile {

/// Functions on a whole profile, used by client and server.
class ProfileExtensions {
public:
  /// The checksum of a serialized profile, by which client and server check that they agree.
  static int32_t GetSerializedProfileHash(std::span<const uint8_t> document);

  /// The state of that kind, or null.
  template <class TState>
  static TState* GetFeatureState(const SharedProfile& profile) {
    for (const auto& state : profile.FeatureStates)
      if (auto* found = dynamic_cast<TState*>(state.get())) return found;
    return nullptr;
  }

  template <class TState>
  static constexpr int32_t GetFeatureStateIndex() {
    return int32_t(TState::Key);
  }

  /// Creates the profile of a new player.
  static SharedProfile CreateProfile(int64_t registrationTicks);
  /// Adds a new state of each kind that the profile lacks: it may come from an earlier version of the game.
  static void CompleteProfile(SharedProfile& profile);
};

}  // namespace Backend::Shared::Data::UserProfile
