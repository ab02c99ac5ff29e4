#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>

#include <atomic>
#include <csignal>
#include <thread>

#include "backend/MailNetworkService.h"
#include "backend/NetworkSettings.h"
#include "backend/OfflineBackendService.h"
#include "backend/StoredProfile.h"
#include "backend/UnsentRequests.h"
#include "engine/assets/StoredSettings.h"
#include "engine/base/JsonRecords.h"
#include "engine/base/Random.h"
#include "engine/base/ReadFile.h"
#include "engine/tasks/Clock.h"
#include "shared/data/ProfileExtensions.h"
#include "shared/rules/hero/PlayerAccountService.h"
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

  TemporaryFolder _folder;
};

TEST_F(StoredProfileTest, ADamagedSaveCostsNoMoreThanTheLastSession) {
  using enum StoredProfile::Substitute;
  std::vector<StoredProfile::Substitute> told;
  Subscriptions subscriptions;
  StoredProfile::Damaged().Subscribe(subscriptions, [&](auto substitute) { told.push_back(substitute); });
  SaveAs("Ada");
  EXPECT_EQ(NameOf(*StoredProfile::LoadOrCreate({9})), "Ada");
  SaveAs("Bea");
  std::string text = StoredSettings::GetText("Profile"), half = text.substr(0, text.size() / 2);
  StoredSettings::SetText("Profile", half);
  EXPECT_EQ(NameOf(*StoredProfile::LoadOrCreate({9})), "Ada");
  StoredSettings::SetText("ProfileOfLastStart", "damaged as well");
  EXPECT_EQ(NameOf(*StoredProfile::LoadOrCreate({9})), "Player");
  EXPECT_EQ(StoredSettings::GetText("ProfileDamaged"), half);

  StoredSettings::Open(_folder.Path);
  for (const auto& file : std::filesystem::directory_iterator(_folder.Path)) std::filesystem::resize_file(file, 30);
  StoredSettings::Open(_folder.Path);
  EXPECT_EQ(NameOf(*StoredProfile::LoadOrCreate({9})), "Player");
  EXPECT_EQ(told, (std::vector{ProfileOfLastStart, NewProfile, NewProfile}));
}

TEST_F(StoredProfileTest, ANewPlayerBeginsWithEveryFeature) {
  auto profile = StoredProfile::LoadOrCreate({9});
  EXPECT_EQ(profile->RegistrationTicks, 9);
  EXPECT_EQ(profile->FeatureStates.size(), 17u);
  EXPECT_EQ(NameOf(*profile), "Player");
}

/// Plays offline, one operation per frame. `finished` is the last operation that a whole frame has passed since.
[[noreturn]] void PlayUntilKilled(const std::filesystem::path& folder, std::atomic<int>& finished) {
  StoredSettings::Open(folder);
  OfflineBackendService backend;
  MailNetworkService mail(backend);
  auto configs = FromJson<std::vector<Shared::Configs::Configuration>>(ReadFile("tests/shared/rules/TestConfigs.json"));
  SharedContextFactory factory(configs, mail);
  backend.SetupServerTime(Clock::Milliseconds(), {7});
  backend.SetupSharedContext(factory, StoredProfile::LoadOrCreate({7}), "player");
  for (int i = finished + 1;; i++) {
    backend.ProcessSharedOperation(Backend::Shared::Operations::ChangeNicknameOperation{std::to_string(i)});
    Frame::Run(0.016);
    std::this_thread::sleep_for(std::chrono::milliseconds(50));  // longer than a frame: the machine may be busy
    finished = i;
  }
}

/// The environment variable KILLS sets the number of rounds, for a long run by hand.
TEST_F(StoredProfileTest, AGameThatIsKilledLosesNoMoreThanAFrame) {
  const char* kills = std::getenv("KILLS");
  StoredSettings::Close();  // its threads would not survive a fork
  auto* finished = static_cast<std::atomic<int>*>(
      mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  for (int i = 0; i < (kills ? std::atoi(kills) : 10); i++) {
    int before = *finished;
    pid_t game = fork();
    if (game == 0) PlayUntilKilled(_folder.Path, *finished);
    while (*finished == before) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    std::this_thread::sleep_for(std::chrono::microseconds(Random::Range(0, 150'000)));
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    StoredSettings::Open(_folder.Path);
    int stored = std::stoi(NameOf(*StoredProfile::LoadOrCreate({9})));
    StoredSettings::Close();
    ASSERT_GE(stored, *finished) << "at kill " << i;
    *finished = stored;
  }
  munmap(finished, sizeof(std::atomic<int>));
}

TEST(UnsentRequestsTest, ALineThatWasCutOffConfirmsNothing) {
  TemporaryFolder folder;
  auto countLeft = [&] { return UnsentRequests(folder.Path / "requests").TakeLeft().size(); };
  UnsentRequests requests(folder.Path / "requests");
  for (uint8_t deed : {1, 2, 3}) requests.Add({deed});
  EXPECT_EQ(countLeft(), 3u);
  std::string whole = folder.Read("requests");
  for (size_t length = whole.rfind('\n', whole.size() - 2) + 1; length < whole.size() - 1; length++) {
    folder.Write("requests", whole.substr(0, length));
    EXPECT_EQ(countLeft(), 2u) << whole.substr(0, length);
  }
  folder.Write("requests", whole);
  requests.Confirm(2);
  EXPECT_EQ(countLeft(), 1u);
}

TEST(OfflineBackendServiceTest, TheClockRunsOnWhenTheCounterWraps) {
  OfflineBackendService backend;
  backend.SetupServerTime(UINT32_MAX, {1'000'000});
  int64_t milliseconds = uint32_t(Clock::Milliseconds() + 1);
  int64_t elapsed = backend.ServerTimeUtc().Ticks - 1'000'000;
  EXPECT_GE(elapsed, milliseconds * 10'000);
  EXPECT_LT(elapsed, (milliseconds + 1000) * 10'000);
}

TEST(OfflineBackendServiceTest, TheClockNeverJumpsBackInALongSession) {
  constexpr int64_t TicksPerMillisecond = 10'000, Day = 24 * 60 * 60 * 1000, Wrap = int64_t(1) << 32;
  for (int64_t elapsed : {25 * Day, Wrap - 200}) {
    OfflineBackendService backend;
    backend.SetupServerTime(Clock::Milliseconds() - uint32_t(elapsed), {0});
    EXPECT_GE(backend.ServerTimeUtc().Ticks, elapsed * TicksPerMillisecond);
    std::this_thread::sleep_for(std::chrono::milliseconds(250));
    EXPECT_GT(backend.ServerTimeUtc().Ticks, (elapsed + 200) * TicksPerMillisecond);
  }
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
