/*
 * Hashes serialized profiles, and creates or fills up profiles so that they hold every kind of
 * state.
 */
#include "shared/data/ProfileExtensions.h"

#include "engine/base/StableHash.h"

namespace Backend::Shared::Data::UserProfile {

int32_t ProfileExtensions::GetSerializedProfileHash(std::span<const uint8_t> document) {
  uint32_t hash = StableHash(document);
  // The right shifts are arithmetic. A server that uses logical shifts would compute a different hash.
  hash += hash << 13;
  // For 0x80000000 this shift gives 0xFF000000, where a logical one would give 0x01000000.
  hash ^= uint32_t(int32_t(hash) >> 7);
  hash += hash << 3;
  hash ^= uint32_t(int32_t(hash) >> 17);
  hash += hash << 5;
  return int32_t(hash);
}

SharedProfile ProfileExtensions::CreateProfile(int64_t registrationTicks) {
  // Starts without states, so that CompleteProfile adds them all.
  SharedProfile profile{.FeatureStates = {}, .Version = 0, .RegistrationTicks = registrationTicks};
  CompleteProfile(profile);
  return profile;
}

void ProfileExtensions::CompleteProfile(SharedProfile& profile) {
  Features::AllFeatureStates::ForEach([&]<class TState>() {
    // States already present keep their contents and place; missing ones go to the end.
    if (!GetFeatureState<TState>(profile)) profile.FeatureStates.push_back(std::make_shared<TState>());
  });
}

}  // namespace Backend::Shared::Data::UserProfile
