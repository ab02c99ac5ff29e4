/*
 * Builds the team strip on construction and forwards clicks on its button to the formation
 * window's controller.
 */
#include "mercenaries/hud/MercenaryHUDWidgetController.h"

#include "core/container/Service.h"

namespace Features::Mercenaries {

// The widget receives the model by reference and the click handler points to the formation
// controller, so both must outlive this object's widget and subscription.
MercenaryHUDWidgetController::MercenaryHUDWidgetController(
    UIBuilder::UIBuilderService& uiBuilderService, MercenaryFormationWindowController& formationWindowController,
    const IReadOnlyMercenariesModel& mercenariesModel)
    : _widget(uiBuilderService.BuildWidget<MercenaryHUDWidget>("MercenaryHUD", UIBuilder::WidgetGroup::Mercenaries,
                                                               {mercenariesModel}, 2)) {
  _widget->FormationButtonClicked.Subscribe(_subscriptions, &formationWindowController,
                                            &MercenaryFormationWindowController::ShowWindow);
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryHUDWidgetController>;
