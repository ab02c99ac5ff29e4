/*
 * Turns a JSON document into a typed record and tells callers which type it holds. Read runs the
 * parse inside ReadInside, which also receives NameOf as a way to name the document. AllKinds
 * lists the types a document may hold, and Get hands out the stored record with its type. Record
 * and type are separate members that must change together, as they do in Emplace.
 */
#include "shared/data/configs/Configuration.h"

#include "engine/base/JsonRecords.h"
#include "shared/data/configs/AIConfigs.h"
#include "shared/data/configs/ArenaConfigs.h"
#include "shared/data/configs/BattlePassConfigs.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/CameraConfigs.h"
#include "shared/data/configs/DialogsConfigs.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/EquipmentGenerationConfigs.h"
#include "shared/data/configs/FractionsConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/data/configs/ItemsConfigs.h"
#include "shared/data/configs/LeaderboardConfigs.h"
#include "shared/data/configs/LocalizationConfigs.h"
#include "shared/data/configs/LootConfigs.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/data/configs/ShopsConfigs.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "shared/data/configs/StatsConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/data/Items.h"

namespace Network::Shared::Configs {

namespace {

/// The type name in a document's "$type", found even when the rest can't be parsed.
std::string_view NameOf(std::string_view document) {
  // The quotes belong to the mark, so a longer key that merely contains $type doesn't match. The
  // search is plain text: the first occurrence counts, at whatever depth it stands.
  constexpr std::string_view Mark = "\"$type\"";
  size_t mark = document.find(Mark);
  // A missing mark is passed on as npos, because adding Mark.size() to npos would wrap round to 6
  // and find an unrelated quote. Otherwise the search starts behind the key's closing quote and
  // stops at the opening quote of the value.
  size_t start = mark == document.npos ? mark : document.find('"', mark + Mark.size());
  if (start == document.npos) return "a document without a name";
  // Without a closing quote the length becomes huge and substr cuts it at the end of the document,
  // so a truncated document still gives a name. The result points into the document and is valid
  // only as long as its text.
  std::string_view name = document.substr(start + 1, document.find('"', start + 1) - start - 1);
  // Drops the namespaces: "Configs.Camera.CameraConfig" becomes "CameraConfig". Without a dot,
  // rfind returns npos, npos + 1 is 0 and the whole name stays.
  return name.substr(name.rfind('.') + 1);
}

}  // namespace

Configuration Configuration::Read(std::string_view document) {
  // The name is passed as a callable, so the text is searched only if ReadInside asks for it. Both
  // lambdas hold document by reference and must not outlive this call.
  return ReadInside([&] { return NameOf(document); }, [&] { return FromJson<Configuration>(document); });
}

// Returns the record untyped and sets kind to its type, which the caller needs before casting the
// pointer. A default-constructed Configuration gives null and typeid(void). The Configuration
// keeps ownership of the record.
const void* Configuration::Get(const std::type_info*& kind) const {
  kind = _type;
  return _record.get();
}

// Builds the table on the first call and returns the same one afterwards. A new configuration type
// needs its own Add here and the include of its header. Names are relative to
// Network::Shared::Configs, except the leaderboard's, which lives under Backend.
const KindsOf<Configuration>& Configuration::AllKinds() {
  // A function-local static is initialized once, even with concurrent first calls, and is ready
  // for callers that run during static initialization.
  static const auto kinds = KindsOf<Configuration>()
                                .Add<Backend::Shared::Configs::Leaderboard::LeaderboardConfig>()
                                .Add<AI::AIConfig>()
                                .Add<Analytics::AnalyticsConfig>()
                                .Add<Attack::AttackConfig>()
                                .Add<BattlePass::BattlePassConfig>()
                                .Add<Beta::BetaConfig>()
                                .Add<Camera::CameraConfig>()
                                .Add<Context::ContextEntranceConfig>()
                                .Add<Dialogs::DialogsConfig>()
                                .Add<Dialogs::DialogsSettingsConfig>()
                                .Add<Dungeons::DungeonsConfig>()
                                .Add<Fractions::FractionsConfig>()
                                .Add<Generation::Arena::ArenaGenerationConfigs>()
                                .Add<Generation::Dungeon::DungeonGenerationConfigs>()
                                .Add<Generation::Dungeon::Chests::ChestsConfig>()
                                .Add<Generation::Dungeon::Loot::LootGenerationUnitsConfig>()
                                .Add<Generation::Equipment::EquipmentGenerationConfig>()
                                .Add<Generation::Equipment::EquipmentNamesConfig>()
                                .Add<Generation::Equipment::LootGenerationEquipmentChancesConfig>()
                                .Add<Generation::Hub::Spawn::NPCs::NPCsConfig>()
                                .Add<HUD::HUDConfig>()
                                .Add<Hub::HubChestsConfig>()
                                .Add<Hub::HubSpawnConfig>()
                                .Add<InfoWidget::InfoWidgetConfig>()
                                .Add<Interactions::HubInteractablesConfig>()
                                .Add<Interactions::InteractablesConfig>()
                                .Add<Inventory::PlayerInventoryConfig>()
                                .Add<Items::ItemSubTypesConfig>()
                                .Add<Items::ItemsConfig>()
                                .Add<Leveling::LevelConfig>()
                                .Add<Leveling::StatsDistributionConfig>()
                                .Add<Localization::LocalizationConfig>()
                                .Add<Mail::MailConfig>()
                                .Add<Markers::DefaultHubMarkersConfig>()
                                .Add<Markers::MinimapMarkersConfig>()
                                .Add<Mercenaries::MercenariesConfig>()
                                .Add<Player::PlayerConfig>()
                                .Add<Player::StartItemsConfig>()
                                .Add<Quests::DailyQuestsConfig>()
                                .Add<Quests::QuestsConfig>()
                                .Add<Quests::StoryQuestsConfig>()
                                .Add<Rarity::RaritiesConfig>()
                                .Add<Routes::RoutesConfig>()
                                .Add<Settings::SettingsConfig>()
                                .Add<Shops::ShopsConfig>()
                                .Add<Skills::SkillsConfig>()
                                .Add<StarterPacks::StarterPacksConfig>()
                                .Add<Stats::RuntimeStatsConfigs>()
                                .Add<Stats::StatsConfig>()
                                .Add<Teams::TeamsConfig>()
                                .Add<Timers::TimersConfig>()
                                .Add<TownPortal::TownPortalConfig>()
                                .Add<Tutorial::TutorialConfig>()
                                .Add<Units::UnitsConfig>()
                                .Add<Uterus::UterusBossConfig>()
                                .Add<Uterus::UterusSpawnConfig>();
  return kinds;
}

}  // namespace Network::Shared::Configs
