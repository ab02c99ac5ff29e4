#pragma once
#include "engine/base/Math.h"
#include "shared/data/Profile.h"

namespace Core {

/// The dungeon to build, or to build again as the hero left it.
struct CurrentDungeonConfig {
  using LeftDungeon = Backend::Shared::Data::UserProfile::Features::ProfileTownPortalState;
  template <class T>
  using Snapshot = std::shared_ptr<const T>;  // null in a new dungeon

  Text Id;
  std::optional<int> Seed = {};
  Snapshot<decltype(LeftDungeon::Units)> Spawned = nullptr;
  Snapshot<decltype(LeftDungeon::ScheduledUnits)> Scheduled = nullptr;
  Snapshot<decltype(LeftDungeon::Items)> Items = nullptr;
  Snapshot<decltype(LeftDungeon::ExploredAreas)> ExploredAreas = nullptr;
  Vector3 SpawnPosition{0};

  /// Snapshots are compared by pointer.
  bool operator==(const CurrentDungeonConfig&) const = default;
};

}  // namespace Core
