/*
 * Builds a row for each letter and keeps the rows in step with the list. Setup adds the letters
 * that are already there and then subscribes, so later additions and removals go through the same
 * Add and Remove.
 */
#include "mail/MailWindow.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Mail {

DESCRIBE(MailWindow)

void MailWindow::Setup(const SetupData& setupData, Canvas&) {
  _header->Text = setupData.Title;
  _clearText->Text = setupData.ClearAll;
  UIControls::BindClick(*_clearButton, _subscriptions, setupData.OnClear);
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _onOpenLetter = setupData.OnOpenLetter;
  // Add also calls this, but it does not run for an empty list, and the mark and the button would
  // then keep their earlier state.
  ShowWhetherEmpty();
  for (const auto& letter : setupData.Letters) Add(letter);
  setupData.Letters.OnAdd().Subscribe(_subscriptions, this, &MailWindow::Add);
  setupData.Letters.OnRemove().Subscribe(_subscriptions, this, &MailWindow::Remove);
}

void MailWindow::Add(const MailLetterWidget::SetupData& letter) {
  MailLetterWidget& widget = Instantiate(*_mailLetterWidgetPrefab, *_lettersRoot);
  // The id is captured by value, since the letter is a reference that may not outlive this call.
  widget.Setup(letter, [this, id = letter.MailId] { _onOpenLetter(id); });
  _widgets[letter.MailId] = widget;
  ShowWhetherEmpty();
}

void MailWindow::Remove(const MailLetterWidget::SetupData& letter) {
  // Takes the entry out of the map before the check for emptiness. An unknown id gives an empty
  // node and a widget that is already gone gives an empty handle; both are skipped.
  auto widget = _widgets.extract(letter.MailId);
  if (widget && widget.mapped()) widget.mapped()->GetObject().Destroy();
  ShowWhetherEmpty();
}

void MailWindow::ShowWhetherEmpty() {
  _emptyMark->SetActive(_widgets.empty());
  _clearButton->GetObject().SetActive(!_widgets.empty());
}

}  // namespace Features::Mail
