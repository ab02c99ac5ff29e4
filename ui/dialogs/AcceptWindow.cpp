/*
 * Fills the message box from its setup data: the texts, a red or green glow, and the click
 * handlers of its buttons.
 */
#include "ui/dialogs/AcceptWindow.h"

#include "engine/scene/PartField.h"

namespace Features::UniversalAccept {

DESCRIBE(AcceptWindow)

void AcceptWindow::Setup(const SetupData& setupData, Canvas&) {
  _innerGlow->Tint = setupData.Style == Style::Warning ? Color{1, 0, 0, 1} : Color{0, 1, 0, 1};
  _title->Text = setupData.Title;
  _description->Text = setupData.Description;
  _accept->Text = setupData.Accept;
  _cancel->Text = setupData.Cancel;
  // With a single button, the cancel button is hidden, though its text and handler are still set.
  _cancelButton->GetObject().SetActive(setupData.Layout == Layout::AcceptCancel);
  UIControls::BindClick(*_acceptButton, _subscriptions, setupData.OnAccept);
  UIControls::BindClick(*_cancelButton, _subscriptions, setupData.OnCancel);
}

}  // namespace Features::UniversalAccept
