#pragma once
#include "backend/IBackendService.h"
#include "core/context/LoadingScreenReferenceContainer.h"
#include "OwnServer.h"
#include "PlayedGame.h"
#include "quests/QuestHUD.h"

namespace Wiring {

/// A new player on a server, who has found his way to the town.
class ServedGame : protected OwnServer, public PlayedGame {
protected:
  explicit ServedGame(Backend::DevServer::Letters mail = {})
      : OwnServer(std::move(mail)), PlayedGame(&ProjectContext::MakeContext, Beginning::Dungeon, Address()) {}

  void SetUp() override {
    Wait([this] { return IsHeroThere(); });
    ASSERT_TRUE(RunUntil([] { return List().find("(0/5)") != std::string::npos; }, 40)) << "Osric has said it all";
    Apply(Backend::Shared::Operations::CompleteDungeonOperation());
    _game->SwitchContext(Core::ContextType::Hub, {});
    Wait([this] { return IsInTown(); });
    Run(0.5f);
  }

  /// As long as a server takes to answer.
  static void Wait(const std::function<bool()>& isSo) {
    auto start = std::chrono::steady_clock::now();
    while (!isSo() && std::chrono::steady_clock::now() - start < std::chrono::seconds(60)) {
      Frame::Run(0.02);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    ASSERT_TRUE(isSo());
  }
  bool IsInTown() { return IsIn("Hub"); }

  /// How many operations the game has sent. The server has them all by then.
  int CountSent() {
    using Last = Backend::Shared::Operations::ChangeNicknameOperation;
    Run(0.2f);
    const int before = Received<Last>();
    Apply(Last{"last"});  // they come in their order
    Wait([&] { return Received<Last>() > before; });
    return ReceivedInAll() - Received<Last>();
  }

  /// The hero's tasks, line by line.
  static std::string List() {
    std::string text;
    for (TextLabel* label : Scenes::FindFirst<Quests::QuestHUD>()->GetObject().FindAllInChildren<TextLabel>())
      text += label->Text + "\n";
    return text;
  }
};

}  // namespace Wiring
