/*
 * Fills the farewell window and connects its two buttons: the action button raises an event for
 * subscribers, the close button calls the function from the setup data.
 */
#include "ui/dialogs/BetaEndWindow.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Beta {

DESCRIBE(BetaEndWindow)

void BetaEndWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  _description->Text = setupData.Description;
  _buttonText->Text = setupData.ButtonText;
  UIControls::BindClick(*_actionButton, _subscriptions, [this] { OnAction.Raise(); });
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
}

}  // namespace Features::Beta
