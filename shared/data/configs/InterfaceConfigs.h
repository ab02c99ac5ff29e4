#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Tutorial {

/// One text of a page.
struct TutorialLocalizableText {
  Text Name;
  Text LocalizationKey;
  RECORD(Name, LocalizationKey)
};

/// One page of the tutorial.
struct TutorialWidget {
  Text Name;
  List<TutorialLocalizableText> Texts;
  RECORD(Name, Texts)
};

/// The tutorial.
struct TutorialConfig {
  List<Text> TutorialDungeons;  // the game opens these at once instead of the hub
  Text TipLocalizationKey;
  List<TutorialWidget> Widgets;
  RECORD(TutorialDungeons, TipLocalizationKey, Widgets)
};

}  // namespace Network::Shared::Configs::Tutorial

namespace Network::Shared::Configs::HUD {

/// Texts of the HUD.
struct HUDConfig {
  Text LevelLocalizationKey;
  Text NewLevelLocalizationKey;
  RECORD(LevelLocalizationKey, NewLevelLocalizationKey)
};

}  // namespace Network::Shared::Configs::HUD

namespace Network::Shared::Configs::InfoWidget {

/// The stat that counts most on a piece of equipment.
struct EquipmentTypeStatsConfig {
  Items::EquipmentType EquipmentType{};
  Text EquipmentSubType;  // none for the whole type
  Stats::StatId MainStat{};
  RECORD(EquipmentType, EquipmentSubType, MainStat)
};

/// What the description of an item shows.
struct InfoWidgetConfig {
  List<EquipmentTypeStatsConfig> Equipment;
  List<Stats::StatId> HiddenStats;  // never listed among the buffs
  RECORD(Equipment, HiddenStats)
};

}  // namespace Network::Shared::Configs::InfoWidget

namespace Network::Shared::Configs::Timers {

/// The units of countdowns.
struct TimersConfig {
  Text DaysLocalizationKey;
  Text HoursLocalizationKey;
  Text MinutesLocalizationKey;
  Text SecondsLocalizationKey;
  float CheckRate = 0;
  RECORD(DaysLocalizationKey, HoursLocalizationKey, MinutesLocalizationKey, SecondsLocalizationKey, CheckRate)
};

}  // namespace Network::Shared::Configs::Timers

namespace Network::Shared::Configs::Mail {

/// Texts of the mail window.
struct MailConfig {
  Text ClearAllLocalizationKey;
  Text GatherRewardLocalizationKey;
  Text RemoveLocalizationKey;
  Text MailWindowTitleLocalizationKey;
  RECORD(ClearAllLocalizationKey, GatherRewardLocalizationKey, RemoveLocalizationKey, MailWindowTitleLocalizationKey)
};

}  // namespace Network::Shared::Configs::Mail

namespace Network::Shared::Configs::Settings {

/// Texts of the settings window.
struct SettingsConfig {
  Text ResolutionLocalizationKey;
  Text ResolutionLowLocalizationKey;
  Text ResolutionMediumLocalizationKey;
  Text ResolutionHighLocalizationKey;
  Text ImageSharpeningLocalizationKey;
  Text FPSLocalizationKey;
  Text FPSLowLocalizationKey;
  Text FPSHighLocalizationKey;
  Text FPSUnlimitedLocalizationKey;
  Text BloomLocalizationKey;
  Text SSAOLocalizationKey;
  Text DoFLocalizationKey;
  Text FXAALocalizationKey;
  Text UpscaleLocalizationKey;
  Text OnLocalizationKey;
  Text OffLocalizationKey;
  Text SettingsWindowTitleLocalizationKey;
  Text SoundLocalizationKey;
  Text MusicLocalizationKey;
  RECORD(ResolutionLocalizationKey, ResolutionLowLocalizationKey, ResolutionMediumLocalizationKey,
         ResolutionHighLocalizationKey, ImageSharpeningLocalizationKey, FPSLocalizationKey, FPSLowLocalizationKey,
         FPSHighLocalizationKey, FPSUnlimitedLocalizationKey, BloomLocalizationKey, SSAOLocalizationKey,
         DoFLocalizationKey, FXAALocalizationKey, UpscaleLocalizationKey, OnLocalizationKey, OffLocalizationKey,
         SettingsWindowTitleLocalizationKey, SoundLocalizationKey, MusicLocalizationKey)
};

}  // namespace Network::Shared::Configs::Settings

namespace Network::Shared::Configs::Beta {

/// The window shown after the last available dungeon.
struct BetaConfig {
  Text WindowTitleLocalizationKey;
  Text WindowDescriptionLocalizationKey;
  Text WindowActionLocalizationKey;
  Text LastDungeonId;
  RECORD(WindowTitleLocalizationKey, WindowDescriptionLocalizationKey, WindowActionLocalizationKey, LastDungeonId)
};

}  // namespace Network::Shared::Configs::Beta

namespace Network::Shared::Configs::Markers {

/// A place in the hub that the map shows.
struct DefaultHubMarker {
  Text Type;
  Text MarkerPath;
  Math::Vector3Network Position;
  RECORD(Type, MarkerPath, Position)
};

/// The places that the map of the hub shows.
struct DefaultHubMarkersConfig {
  List<DefaultHubMarker> Data;
  RECORD(Data)
};

/// The icon of a kind of marker.
struct MinimapMarkerData {
  Text Type;
  Text IconPath;
  RECORD(Type, IconPath)
};

/// The icons of all kinds of markers.
struct MinimapMarkersConfig {
  List<MinimapMarkerData> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Markers

namespace Network::Shared::Configs::Analytics {

/// The item types that analytics tracks.
struct AnalyticsConfig {
  Text SoftItemType;
  List<Text> SinkSourceItemTypes;
  List<Text> DungeonPotionItemTypes;
  List<Text> MercenarySummonCurrencyItemTypes;
  Text TownPortalItemType;
  RECORD(SoftItemType, SinkSourceItemTypes, DungeonPotionItemTypes, MercenarySummonCurrencyItemTypes,
         TownPortalItemType)
};

}  // namespace Network::Shared::Configs::Analytics
