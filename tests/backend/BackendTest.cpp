#include <gtest/gtest.h>

#include "backend/MailNetworkService.h"
#include "backend/NetworkSettings.h"
#include "backend/OfflineBackendService.h"
#include "backend/StoredProfile.h"
#include "engine/assets/StoredSettings.h"
#include "engine/tasks/Clock.h"
#include "shared/data/ProfileExtensions.h"
#include "TemporaryFolder.h"

namespace Network {
namespace {

using namespace Backend::Shared::Request;
using namespace Backend::Shared::Response;
using Backend::Shared::Data::UserProfile::ProfileExtensions;
using Backend::Shared::Data::UserProfile::Features::ProfileBasicState;

class StoredProfileTest : public testing::Test {
protected:
  StoredProfileTest() { StoredSettings::Open(_folder.Path); }
  ~StoredProfileTest() override { StoredSettings::Close(); }

  static std::string NameOf(const SharedProfile& profile) {
    return ProfileExtensions::GetFeatureState<ProfileBasicState>(profile)->Name;
  }
  static void SaveAs(const char* name) {
    SharedProfile profile = ProfileExtensions::CreateProfile(7);
    ProfileExtensions::GetFeatureState<ProfileBasicState>(profile)->Name = name;
    StoredProfile::Save(profile);
  }

private:
  TemporaryFolder _folder;
};

TEST_F(StoredProfileTest, ADamagedSaveCostsNoMoreThanTheLastSession) {
  SaveAs("Ada");
  EXPECT_EQ(NameOf(*StoredProfile::LoadOrCreate({9})), "Ada");
  SaveAs("Bea");
  std::string text = StoredSettings::GetText("Profile"), half = text.substr(0, text.size() / 2);
  StoredSettings::SetText("Profile", half);
  EXPECT_EQ(NameOf(*StoredProfile::LoadOrCreate({9})), "Ada");
  StoredSettings::SetText("ProfileOfLastStart", "damaged as well");
  EXPECT_EQ(NameOf(*StoredProfile::LoadOrCreate({9})), "Player");
  EXPECT_EQ(StoredSettings::GetText("ProfileDamaged"), half);
}

TEST_F(StoredProfileTest, ANewPlayerBeginsWithEveryFeature) {
  auto profile = StoredProfile::LoadOrCreate({9});
  EXPECT_EQ(profile->RegistrationTicks, 9);
  EXPECT_EQ(profile->FeatureStates.size(), 17u);
  EXPECT_EQ(NameOf(*profile), "Player");
}

TEST(OfflineBackendServiceTest, TheClockRunsOnWhenTheCounterWraps) {
  OfflineBackendService backend;
  backend.SetupServerTime(Clock::Milliseconds() - 1500, {1'000'000});
  int64_t elapsed = backend.ServerTimeUtc().Ticks - 1'000'000;
  EXPECT_GE(elapsed, 15'000'000);
  EXPECT_LT(elapsed, 15'000'000 + 10'000'000);
}

TEST(OfflineBackendServiceTest, AnswersWhatADeviceCanKnow) {
  OfflineBackendService backend;
  FetchLeaderboardResponse boards;
  Subscriptions subscriptions;
  backend.SendRequest<FetchLeaderboardResponse>(
      FetchLeaderboardRequest(), subscriptions,
      [&](const FetchLeaderboardResponse& response, auto, auto&) { boards = response; });
  ASSERT_EQ(boards.WeeklyLeaderboard.TopPlayersData.size(), 1u);
  EXPECT_EQ(boards.WeeklyLeaderboard.PlayerData.Name, "Player");

  MailNetworkService mail(backend);
  int updates = 0;
  mail.MailUpdated.Subscribe(subscriptions, [&] { updates++; });
  mail.UpdateMail();
  EXPECT_EQ(updates, 0);
  mail.RemoveMail("none");
  EXPECT_EQ(updates, 1);
}

TEST(NetworkSettingsTest, SpeaksInTheClearOnlyToThisMachine) {
  EXPECT_EQ((NetworkSettings{"https://game.example", false, false}.RequestAddress()),
            "https://game.example/api/SendRequest");
  EXPECT_EQ((NetworkSettings{"", true, false}.RequestAddress()), "http://127.0.0.1:5000/api/SendRequest");
  for (const char* server : {"http://game.example", "http://127.0.0.1.game.example", "game.example", ""})
    EXPECT_TRUE((NetworkSettings{server, false, false}.RequestAddress().IsNone())) << server;
}

}  // namespace
}  // namespace Network
