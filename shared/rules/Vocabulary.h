#pragma once
// Configuration, profile and operation records, which the rules call by their plain names.

namespace Network::Shared::Configs {
namespace BattlePass {}
namespace Dungeons {}
namespace Generation::Dungeon::Chests {}
namespace Generation::Dungeon::Loot {}
namespace Generation::Equipment {}
namespace Inventory {}
namespace Items {}
namespace Items::Components {}
namespace Items::Positions {}
namespace Leveling {}
namespace Math {}
namespace Mercenaries {}
namespace Player {}
namespace Quests {}
namespace Rarity {}
namespace Shops {}
namespace Skills {}
namespace Stats {}
namespace Units {}
}  // namespace Network::Shared::Configs
namespace Network::Shared::Logging {}

namespace Backend::Shared {
namespace Configs::Leaderboard {}
namespace Data::UserProfile {}
namespace Data::UserProfile::Features::Units {}
namespace OperationCallbacks {}
namespace Operations {}

namespace Services {
using namespace Network::Shared::Configs::BattlePass;
using namespace Network::Shared::Configs::Dungeons;
using namespace Network::Shared::Configs::Generation::Dungeon::Chests;
using namespace Network::Shared::Configs::Generation::Dungeon::Loot;
using namespace Network::Shared::Configs::Generation::Equipment;
using namespace Network::Shared::Configs::Inventory;
using namespace Network::Shared::Configs::Items;
using namespace Network::Shared::Configs::Items::Components;
using namespace Network::Shared::Configs::Items::Positions;
using namespace Network::Shared::Configs::Leveling;
using namespace Network::Shared::Configs::Math;
using namespace Network::Shared::Configs::Mercenaries;
using namespace Network::Shared::Configs::Player;
using namespace Network::Shared::Configs::Quests;
using namespace Network::Shared::Configs::Rarity;
using namespace Network::Shared::Configs::Shops;
using namespace Network::Shared::Configs::Skills;
using namespace Network::Shared::Configs::Stats;
using namespace Network::Shared::Configs::Units;
using namespace Network::Shared::Logging;
using namespace Configs::Leaderboard;
using namespace Data::UserProfile;
using namespace Data::UserProfile::Features;
using namespace Data::UserProfile::Features::Units;
using namespace OperationCallbacks;
using namespace Operations;
}  // namespace Services
}  // namespace Backend::Shared
