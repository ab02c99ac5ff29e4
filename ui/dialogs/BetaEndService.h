#pragma once
#include "core/localization/LocalizationService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/world/DungeonService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/dialogs/BetaEndWindow.h"

namespace Features::Beta {

/// Opens the farewell window in the town once the player has completed the last available dungeon.
class BetaEndService {
public:
  using BetaConfig = Network::Shared::Configs::Beta::BetaConfig;
  using DungeonService = Backend::Shared::Services::DungeonService::DungeonService;

  BetaEndService(UIBuilder::UIBuilderService& uiBuilderService, const DungeonService& dungeonService,
                 const BetaConfig& betaConfig, const LocalizationService& localizationService);

private:
  Handle<BetaEndWindow> _window;
  Subscriptions _subscriptions;
};

}  // namespace Features::Beta
