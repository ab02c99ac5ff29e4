/*
 * Binds a click on the HUD button to the callback that Setup is given.
 */
#include "mail/MailButtonWidget.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Mail {

DESCRIBE(MailButtonWidget)

void MailButtonWidget::Setup(const SetupData& onClick) { UIControls::BindClick(*_button, _subscriptions, onClick); }

}  // namespace Features::Mail
