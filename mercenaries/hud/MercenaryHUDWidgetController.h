#pragma once
#include "mercenaries/formation/MercenaryFormationWindowController.h"
#include "mercenaries/hud/MercenaryHUDWidget.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Mercenaries {

/// Puts the strip with the team on the screen; its button opens the formation.
class MercenaryHUDWidgetController {
public:
  MercenaryHUDWidgetController(UIBuilder::UIBuilderService& uiBuilderService,
                               MercenaryFormationWindowController& formationWindowController,
                               const IReadOnlyMercenariesModel& mercenariesModel);

  MercenaryHUDWidget& Widget() { return *_widget; }

private:
  Handle<MercenaryHUDWidget> _widget;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
