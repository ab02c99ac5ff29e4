/*
 * Passes the click callback from setup on to the button, bound through the widget's own
 * subscriptions.
 */
#include "ui/settings/SettingsButtonWidget.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Settings {

DESCRIBE(SettingsButtonWidget)

void SettingsButtonWidget::Setup(const SetupData& onClick) { UIControls::BindClick(*_button, _subscriptions, onClick); }

}  // namespace Features::Settings
