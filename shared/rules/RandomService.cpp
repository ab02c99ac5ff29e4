#include "shared/rules/RandomService.h"

#include "core/container/Service.h"

namespace Backend::Shared::Services {

namespace {
constexpr int64_t Modulus = 4294967296;  // 2^32
constexpr uint64_t Multiplier = 1664525;
constexpr uint64_t Increment = 1013904223;
}  // namespace

RandomService::RandomService(ProfileRandomState& profileRandomState, const SharedProfile& sharedProfile)
    : _profileRandomState(profileRandomState) {
  if (_profileRandomState.Seed == 0) _profileRandomState.Seed = sharedProfile.RegistrationTicks;
}

Decimal RandomService::Next() {
  // A new profile's seed is a time, so the first product wraps around and may come out negative.
  int64_t stepped = int64_t(uint64_t(_profileRandomState.Seed) * Multiplier + Increment);
  _profileRandomState.Seed = std::abs(stepped % Modulus);
  return Decimal(_profileRandomState.Seed) / Decimal(Modulus);
}

Decimal RandomService::Next(const Decimal& min, const Decimal& max) { return Next() * (max - min) + min; }

int32_t RandomService::NextInt() {
  Next();
  return int32_t(_profileRandomState.Seed * std::numeric_limits<int32_t>::max() / Modulus);
}

int32_t RandomService::NextInt(int32_t min, int32_t max) {
  Next();
  int32_t range = int32_t(uint32_t(max) - uint32_t(min));
  int64_t offset = _profileRandomState.Seed * range >> 32;  // rounds down, also for a negative range
  return int32_t(uint32_t(min) + uint32_t(offset));
}

}  // namespace Backend::Shared::Services

template struct Core::Service<Backend::Shared::Services::RandomService>;
