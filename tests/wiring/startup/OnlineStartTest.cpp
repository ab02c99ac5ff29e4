/*
 * Ends the first run of the game, leaves three requests in the folder that keeps what could not be
 * sent, and starts a second run whose loading screen has to count them down to none.
 */
#include "backend/UnsentRequests.h"
#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/scene/Scenes.h"
#include "OwnServer.h"
#include "RunningGame.h"

namespace Wiring {
namespace {

class OnlineStartTest : protected OwnServer, public RunningGame {
protected:
  OnlineStartTest() : OwnServer({}), RunningGame(&ProjectContext::MakeContext, Beginning::Dungeon, Address()) {}

  static std::string LoadingText() {
    auto* screen = Scenes::FindFirst<Core::LoadingScreenReferenceContainer>();
    if (!screen) return "";
    for (TextLabel* label : screen->GetObject().FindAllInChildren<TextLabel>())
      if (label->Text.starts_with("Loading")) return label->Text;
    return "";
  }
};

TEST_F(OnlineStartTest, CountsDownWhatTheLastRunCouldNotSend) {
  using namespace Backend::Shared::Request;
  using Network::Shared::Serialize;
  // The first game is gone before the requests are written, and the second starts only after the
  // block has closed them.
  _game.reset();
  {
    Network::UnsentRequests requests(_user.Path / "requests");
    RequestContainer request{RequestType::SyncTimeRequest, nullptr, Serialize(SyncTimeRequest())};
    for (int i = 0; i < 3; i++) requests.Add(Serialize(request));
  }
  _game.emplace();
  std::vector<std::string> texts{LoadingText()};
  // The text is stored when it changes, so many frames at one number add a single entry. A stalled
  // countdown ends after 20,000 frames.
  for (int frame = 0; frame < 20'000 && texts.back() != "Loading..."; frame++) {
    Frame::Run(0.02);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    if (LoadingText() != texts.back()) texts.push_back(LoadingText());
  }
  EXPECT_EQ(texts, (std::vector<std::string>{"Loading... 3", "Loading... 2", "Loading... 1", "Loading..."}));
}

}  // namespace
}  // namespace Wiring
