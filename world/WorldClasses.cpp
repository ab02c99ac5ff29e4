#include "world/WorldClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "world/arena/ArenaPointView.h"
#include "world/arena/ArenaRewardsWindow.h"
#include "world/arena/ArenaWindow.h"
#include "world/boss/UterusHands.h"
#include "world/boss/UterusPortalView.h"
#include "world/chests/ChestView.h"
#include "world/dungeon/DungeonInfoService.h"
#include "world/map/HUDMinimapWidget.h"
#include "world/portals/PortalView.h"

namespace Features::World {

void AddWorldClasses() {
  ComponentClasses::Add<TownPortal::PortalView>();
  ComponentClasses::Add<Chests::ChestView>();
  ComponentClasses::Add<Minimap::MinimapWidget>();
  ComponentClasses::Add<Minimap::HUDMinimapWidget>();
  ComponentClasses::Add<Dungeon::DungeonRoomView>();
  ComponentClasses::Add<Dungeon::EntranceView>();
  ComponentClasses::Add<Dungeon::DungeonInfoWidget>();
  ComponentClasses::Add<Arena::ArenaPointView>();
  ComponentClasses::Add<Leaderboard::LeaderboardPlayerRecordWidget>();
  ComponentClasses::Add<Leaderboard::LeaderboardWidget>();
  ComponentClasses::Add<Leaderboard::ArenaWindow>();
  ComponentClasses::Add<Leaderboard::ArenaRewardWidget>();
  ComponentClasses::Add<Leaderboard::ArenaRewardsWindow>();
  ComponentClasses::Add<Bosses::BossHand>();
  ComponentClasses::Add<Bosses::UterusHands>();
  ComponentClasses::Add<Bosses::UterusPortalView>();
}

}  // namespace Features::World
