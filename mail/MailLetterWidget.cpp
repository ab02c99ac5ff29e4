#include "mail/MailLetterWidget.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Mail {

DESCRIBE(MailLetterWidget)

void MailLetterWidget::Setup(const SetupData& setupData, std::function<void()> onClick) {
  _title->Text = setupData.Title;
  UIControls::BindClick(*_button, _subscriptions, std::move(onClick));
  Show(setupData.Read->Value());
  setupData.Read->OnChange().Subscribe(_subscriptions, this, &MailLetterWidget::Show);
}

void MailLetterWidget::Show(bool isRead) {
  _readMark->SetActive(isRead);
  _newMark->SetActive(!isRead);
}

}  // namespace Features::Mail
