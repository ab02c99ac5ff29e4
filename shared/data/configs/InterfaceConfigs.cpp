/*
 * Describes the records behind the interface: tutorial pages, window texts, item descriptions,
 * countdown units, map markers and the item types for analytics. They share one source file but
 * keep separate namespaces, so each DESCRIBE stands in the namespace of its type.
 */
#include "shared/data/configs/InterfaceConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Tutorial {
DESCRIBE(TutorialLocalizableText)
DESCRIBE(TutorialWidget)
DESCRIBE(TutorialConfig)
}  // namespace Network::Shared::Configs::Tutorial

namespace Network::Shared::Configs::HUD {
DESCRIBE(HUDConfig)
}  // namespace Network::Shared::Configs::HUD

namespace Network::Shared::Configs::InfoWidget {
// An entry of InfoWidgetConfig.Equipment, which pairs an equipment type, and optionally a subtype,
// with its main stat.
DESCRIBE(EquipmentTypeStatsConfig)
DESCRIBE(InfoWidgetConfig)
}  // namespace Network::Shared::Configs::InfoWidget

namespace Network::Shared::Configs::Timers {
DESCRIBE(TimersConfig)
}  // namespace Network::Shared::Configs::Timers

namespace Network::Shared::Configs::Mail {
DESCRIBE(MailConfig)
}  // namespace Network::Shared::Configs::Mail

namespace Network::Shared::Configs::Settings {
DESCRIBE(SettingsConfig)
}  // namespace Network::Shared::Configs::Settings

namespace Network::Shared::Configs::Beta {
DESCRIBE(BetaConfig)
}  // namespace Network::Shared::Configs::Beta

namespace Network::Shared::Configs::Markers {
// DefaultHubMarker gives a place with its position, MinimapMarkerData an icon for a kind of
// marker; both carry a Type text.
DESCRIBE(DefaultHubMarker)
DESCRIBE(DefaultHubMarkersConfig)
DESCRIBE(MinimapMarkerData)
DESCRIBE(MinimapMarkersConfig)
}  // namespace Network::Shared::Configs::Markers

namespace Network::Shared::Configs::Analytics {
DESCRIBE(AnalyticsConfig)
}  // namespace Network::Shared::Configs::Analytics
