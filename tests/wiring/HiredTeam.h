#pragma once
#include "engine/base/EnumNames.h"
#include "engine/base/Random.h"
#include "mercenaries/formation/MercenaryFormationWindowController.h"
#include "mercenaries/hud/MercenariesStatusService.h"
#include "mercenaries/hud/MercenaryHUDWidget.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "mercenaries/summon/MercenarySummonWindowController.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"
#include "PlayedGame.h"
#include "PracticeContext.h"
#include "units/combat/DeathService.h"

namespace Wiring {

using namespace Backend::Shared::Operations;
using namespace Features::Mercenaries;
using Backend::Shared::Services::Inventory::PlayerInventoryService;
using Units::RuntimeStatId;
using SharedItemsService = Backend::Shared::Services::Inventory::ItemsService;

/// The hero and his team, by the rules and the content of the game.
class HiredTeam : public PlayedGame {
protected:
  using PlayedGame::PlayedGame;

  /// Lets the game hear what the test has done to the player's belongings by itself.
  void TellTheGame() { Apply(TakeItemOperation{"nothing"}); }
  void Give(const Text& type, int64_t count) {
    Get<PlayerInventoryService>().AddItemsOfTypeToPlayer(type, count);
    TellTheGame();
  }
  Text Hire(const char* type) {
    Text id = Get<MercenariesService>().AddMercenary(type, nullptr);
    TellTheGame();
    return id;
  }
  Units::UnitInstance Unit(const Text& id) { return Get<Units::UnitsService>().GetUnitInstance(id); }
  void Kill(const Text& id) {
    if (!Unit(id).IsAlive()) return;
    Unit(id).RuntimeStats[RuntimeStatId::Health].Set(0);
    Get<Death::DeathService>().KillUnit({"Hero", id, nullptr});
  }

  /// What is shown is what fights.
  void ExpectInStep(const std::string& after) {
    SCOPED_TRACE(after);
    Run(0.02f);
    auto& model = Get<IReadOnlyMercenariesModel>();
    auto& units = Get<Units::UnitsService>();
    auto& rules = Get<MercenariesService>();
    const auto team = rules.Team();
    EXPECT_EQ(model.All().size(), rules.Mercenaries().size());
    EXPECT_EQ(model.SlotsCount().Value(), rules.SlotsCount());
    EXPECT_EQ(CountAll<MercenaryHealthWidget>(), team.size());
    size_t portraits = 0;
    for (auto* portrait :
         Scenes::FindFirst<MercenaryHUDWidget>()->GetObject().FindAllInChildren<MercenaryPortraitWidget>())
      portraits += portrait->GetTransform().Find("Mercenary")->GetObject().IsActive();
    EXPECT_EQ(portraits, team.size());
    for (const auto& mercenary : model.Reserve()) EXPECT_FALSE(units.GetUnitSpawned(mercenary->Id));
    for (const auto& member : team) {
      auto shown = model.TryGet(member.Id);
      ASSERT_TRUE(shown && units.GetUnitSpawned(member.Id));
      auto unit = Unit(member.Id);
      EXPECT_EQ(shown->SlotIndex.Value(), member.SlotIndex);
      EXPECT_EQ(shown->Level.Value(), member.Level);
      EXPECT_EQ(shown->Dead.Value(), member.Dead);
      EXPECT_EQ(unit.IsAlive(), !member.Dead);
      EXPECT_EQ(unit.RuntimeStats[RuntimeStatId::Health].Value() > 0, !member.Dead);
      for (const auto& line : shown->Stats.Stats())
        EXPECT_NEAR(line.Stat.Value(), unit.Stats[line.Id].Value(), 1e-3f * (1 + std::abs(line.Stat.Value())))
            << EnumName(line.Id) << " of " << shown->Config.Id.View();
    }
  }

  /// All components of a class, also those of what is switched off.
  template <class T>
  static std::vector<T*> FindAll() {
    std::vector<T*> all;
    Scenes::VisitRoots([&](SceneObject& root) {
      std::ranges::copy(root.FindAllInChildren<T>(true), std::back_inserter(all));
      return false;
    });
    return all;
  }
  template <class T>
  static size_t CountAll() {
    return FindAll<T>().size();
  }
};

}  // namespace Wiring
