#include "backend/StoredProfile.h"

#include "engine/assets/StoredSettings.h"
#include "engine/base/Log.h"
#include "shared/data/Base64.h"
#include "shared/data/ProfileExtensions.h"

namespace Network {
namespace {

using Backend::Shared::Data::UserProfile::ProfileExtensions;

constexpr std::string_view Key = "Profile", LastGoodKey = "ProfileOfLastStart", DamagedKey = "ProfileDamaged";

std::shared_ptr<SharedProfile> Read(std::string_view key) {
  std::string text = StoredSettings::GetText(key);
  if (text.empty()) return nullptr;
  try {
    auto profile = std::make_shared<SharedProfile>(Shared::Deserialize<SharedProfile>(Shared::FromBase64(text)));
    ProfileExtensions::CompleteProfile(*profile);
    return profile;
  } catch (const std::exception& failure) {
    Log::Error("The stored profile \"{}\" cannot be read: {}", key, failure.what());
    if (key == Key) StoredSettings::SetText(DamagedKey, text);  // a damaged backup must not overwrite it
    return nullptr;
  }
}

}  // namespace

void StoredProfile::Save(const SharedProfile& profile) {
  StoredSettings::SetText(Key, Shared::ToBase64(Shared::Serialize(profile)));
  StoredSettings::Flush();
}

std::shared_ptr<SharedProfile> StoredProfile::LoadOrCreate(DateTime now) {
  if (auto profile = Read(Key)) {
    StoredSettings::SetText(LastGoodKey, StoredSettings::GetText(Key));
    return profile;
  }
  bool isDamaged = StoredSettings::WereLost() || !StoredSettings::GetText(Key).empty();
  auto profile = Read(LastGoodKey);
  if (isDamaged) Damaged().Raise(profile ? Substitute::ProfileOfLastStart : Substitute::NewProfile);
  return profile ? profile : std::make_shared<SharedProfile>(ProfileExtensions::CreateProfile(now.Ticks));
}

Event<StoredProfile::Substitute>& StoredProfile::Damaged() {
  static Event<Substitute> damaged;
  return damaged;
}

}  // namespace Network
