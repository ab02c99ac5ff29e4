#include "engine/net/Http.h"
#include "engine/platform/Device.h"
#include "engine/tasks/Clock.h"
#include "Labels.h"
#include "ServedGame.h"
#include "units/interaction/CustomInteractablesService.h"
#include "world/arena/ArenaLootGenerationService.h"
#include "world/arena/ArenaWindow.h"

namespace Wiring {
namespace {

/// The arena's leaderboards on a server that may also refuse, send malformed responses or not answer.
class BoardsTest : public ServedGame {
protected:
  /// Somebody plays on a device and gathers points.
  void Win(const char* device, int64_t points) {
    using namespace Backend::Shared;
    Request::GetProfileRequest login{{{Request::UserIdType::DeviceId, device}}};
    auto profile = Network::Shared::Deserialize<Response::GetProfileResponse>(Ask(nullptr, login));
    Ask(profile.Id, Request::AddLeaderboardPointsRequest{points});
  }
  template <class TRequest>
  Backend::Bytes Ask(const Text& userId, const TRequest& request) {
    using namespace Backend::Shared;
    Backend::Bytes envelope = Network::Shared::Serialize(
        Request::RequestContainer{TRequest::Key, userId, Network::Shared::Serialize(request)});
    std::optional<HttpAnswer> answer;
    Subscriptions owner;
    Http::Put(Address() + "/api/SendRequest", {envelope.begin(), envelope.end()}, owner,
              [&](const HttpAnswer& given) { answer = given; });
    Wait([&] { return answer.has_value(); });
    return Network::Shared::Deserialize<Response::ResponseContainer>(answer->Body).Data;
  }

  void OpenBoards() {
    Travel(Get<Units::UnitsService>().GetUnitInstance("arena_keeper").Position(), 1.6f);
    Run(0.3f);
    Tap("Interaction");
    Run(0.5f);
  }
  /// What stands on a board, line by line; the last one is the player's own.
  static std::string Read(const char* board) {
    std::string text;
    auto* window = Scenes::FindFirst<Leaderboard::ArenaWindow>();
    if (!window) return "no window";
    Transform* sheet = window->GetTransform().Find(fmt::format("Panel/Sheet/{}", board));
    for (auto* record : sheet->GetObject().FindAllInChildren<Leaderboard::LeaderboardPlayerRecordWidget>()) {
      for (TextLabel* label : record->GetObject().FindAllInChildren<TextLabel>()) text += label->Text + " ";
      text += "\n";
    }
    return text;
  }
};

TEST_F(BoardsTest, TheStarsOfAWonFightReachTheBoard) {
  for (int won = 0; won < 4; won++) Apply(Backend::Shared::Operations::CompleteArenaOperation());  // a larger wave
  _game->SwitchContext(Core::ContextType::Arena, {});
  Wait([this] { return IsIn("Arena"); });
  auto& units = Get<Units::UnitsService>();
  for (const Units::UnitId& id : std::vector(units.Units()))
    if (Get<Teams::TeamsService>().AreEnemies("Hero", id)) Get<Death::DeathService>().KillUnit({"Hero", id});
  Run(1);
  for (int stars = 0; stars < 50; stars++)
    if (auto* star = Scenes::FindFirst<Arena::ArenaPointView>()) {
      units.GetUnitView("Hero").Agent().Warp(star->GetTransform().Position());
      Run(0.1f);
    }
  const int stars = Get<Arena::ArenaLootGenerationService>().GatheredPoints();
  ASSERT_GT(stars, 1);
  for (const char* type : {"Chest", "RedPortal"}) {
    auto& interactables = Get<Player::CustomInteractablesService>();
    const auto& things = interactables.Interactables();
    auto find = [&] { return std::ranges::find_if(things, [&](const auto& thing) { return thing.Type == type; }); };
    ASSERT_TRUE(RunUntil([&] { return find() != things.end(); })) << type;
    interactables.Interact(Text(find()->Id));
  }
  Wait([this] { return IsInTown(); });
  Run(0.5f);
  OpenBoards();
  Wait([] { return Read("Daily").starts_with("1 "); });
  EXPECT_EQ(Read("Daily"), fmt::format("1 Player {0} \n1 Player {0} \n", stars));
}

TEST_F(BoardsTest, TheBoardsShowWhoWonMostAndOutliveWhateverTheServerSays) {
  Win("anna", 70);
  Win("berta", 20);
  Win(Device::Id().c_str(), 50);
  OpenBoards();
  Wait([] { return Read("Daily").find("70") != std::string::npos; });
  const std::string board = Read("Daily");
  Tap("Weekly");
  EXPECT_EQ(Read("Weekly"), board);
  Tap("Daily");
  TakePicture("boards-1-three");
  EXPECT_EQ(board, "1 Player 70 \n2 Player 50 \n3 Player 20 \n2 Player 50 \n");

  _subscriptions.End();
  Subscriptions subscriptions;
  int complaints = 0;  // about the boards: a slow machine may also find the server slow
  Log::OnLine().Subscribe(subscriptions,
                          [&](const LogLine& line) { complaints += line.Text.find("boards") != std::string::npos; });
  auto& backend = Get<Network::IBackendService>();
  backend.SetupServerTime(Clock::Milliseconds(), backend.ServerTimeUtc().AddSeconds(8 * 24 * 60 * 60));
  for (Mood mood : {Mood::Refusing, Mood::Confused, Mood::Silent}) {
    SetMood(mood);
    const int before = AskedForBoards();
    Run(25);
    EXPECT_GE(AskedForBoards(), before + 1) << int(mood);
    EXPECT_LE(AskedForBoards(), before + 3) << int(mood);
    EXPECT_EQ(Read("Daily"), board);
  }
  EXPECT_EQ(complaints, 1);

  // He leaves before the answer comes.
  _game->SwitchContext(Core::ContextType::Hub, {});
  SetMood(Mood::Helpful);
  Run(0.1f);
  Wait([this] { return IsInTown(); });
  Run(0.5f);
  OpenBoards();
  Wait([&] { return Read("Daily") == board; });
  EXPECT_EQ(complaints, 1);
}

TEST_F(BoardsTest, TheCountdownShowsWholeHoursAndMinutes) {
  using namespace Backend::Shared;
  auto& backend = Get<Network::IBackendService>();
  OpenBoards();
  Tap("Weekly");
  DateTime weekStart;
  backend.SendRequest<Response::FetchLeaderboardResponse>(
      Request::FetchLeaderboardRequest(), _subscriptions,
      [&](const auto& response, auto, const Text&) { weekStart.Ticks = response.WeeklyLeaderboard.StartTicks; });
  Wait([&] { return weekStart.Ticks > 0 && !Read("Weekly").empty(); });
  backend.SetupServerTime(Clock::Milliseconds(), weekStart.AddSeconds(54 * 60 + 10));
  Run(0.04f);
  EXPECT_EQ(ReadLabel<Leaderboard::ArenaWindow>("Panel/Sheet/Weekly/Time/Left"), "167h:5m");
}

}  // namespace
}  // namespace Wiring
