/*
 * Hands each part of the setup data to the child widget that shows it; the window itself keeps no
 * item or unit state.
 */
#include "items/bag/InventoryWindow.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Items::Views {

DESCRIBE(InventoryWindow)

void InventoryWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _content->Setup(setupData.Content);
  _characterPreviewWidget->Setup(setupData.Preview);
  _unitSelectionWidget->Setup(setupData.Units);
}

}  // namespace Features::Items::Views
