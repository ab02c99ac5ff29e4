/*
 * Matches configured texts to the template's pages and slots by name, and shows one page at a time
 * with its dot filled. Created connects the arrows; Setup fills the pages and ends with Turn(0),
 * which shows the current page without moving.
 */
#include "ui/tutorial/TutorialWindow.h"

#include "engine/base/Log.h"
#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Tutorial {

DESCRIBE(TutorialWindow)

void TutorialWindow::Created() {
  _leftArrowButton->Clicked.Subscribe(_subscriptions, [this] { Turn(-1); });
  _rightArrowButton->Clicked.Subscribe(_subscriptions, [this] { Turn(1); });
}

void TutorialWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  for (const Handle<TutorialWidget>& page : _widgets) Fill(*page, setupData.Pages);
  Turn(0);
}

void TutorialWindow::Fill(TutorialWidget& page, const std::vector<PageData>& pages) {
  auto data = std::ranges::find(pages, page.Name, &PageData::Name);
  if (data == pages.end()) return Log::Error("Widget with name {} not found in config", page.Name);
  // The walk goes over the template's slots, so a configured text without a slot is passed over
  // silently. Of two texts with the same name, the first wins.
  for (const Handle<TutorialTextWidget>& slot : page.Texts) {
    auto text = std::ranges::find(data->Texts, slot->Name, &TextData::Name);
    if (text == data->Texts.end())
      Log::Error("Text with name {} not found in config", slot->Name);
    else
      slot->Text->Text = text->Text;
  }
}

void TutorialWindow::Turn(int pages) {
  int count = static_cast<int>(_widgets.size());
  // Adding count keeps the remainder from going negative. With 5 pages, a step of -1 from page 0
  // gives 4 % 5 = 4, and a step of 1 from page 4 gives 10 % 5 = 0.
  _currentWidgetIndex = static_cast<size_t>((static_cast<int>(_currentWidgetIndex) + pages + count) % count);
  for (size_t i = 0; i < _widgets.size(); i++) {
    _widgets[i]->GetObject().SetActive(i == _currentWidgetIndex);
    _dotWidgets.at(i)->SetFill(i == _currentWidgetIndex);
  }
}

}  // namespace Features::Tutorial
