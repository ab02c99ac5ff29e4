/*
 * Fills one row of the letter list and ties its marks to the shared read flag, so that a letter
 * marked as read elsewhere changes here without another Setup.
 */
#include "mail/MailLetterWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Mail {

DESCRIBE(MailLetterWidget)

void MailLetterWidget::Setup(const SetupData& setupData, std::function<void()> onClick) {
  _title->Text = setupData.Title;
  UIControls::BindClick(*_button, _subscriptions, std::move(onClick));
  Follow(*setupData.Read, _subscriptions, [this](bool isRead) { Show(isRead); });
}

// One mark is active at a time: true shows _readMark, false shows _newMark.
void MailLetterWidget::Show(bool isRead) {
  _readMark->SetActive(isRead);
  _newMark->SetActive(!isRead);
}

}  // namespace Features::Mail
