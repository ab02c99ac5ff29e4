/*
 * Shows a live list of letters that belongs to someone else. The window subscribes to the list,
 * creates and destroys rows as it changes, and passes the id of a clicked row to OnOpenLetter.
 * Opening and clearing letters is left to the callbacks.
 */
#pragma once
#include "core/reactive/ReactiveList.h"
#include "mail/MailLetterWidget.h"
#include "ui/builder/WindowBase.h"

namespace Features::Mail {

/// The player's letters, the latest last.
class MailWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    // Setup reads it and subscribes to it, so the list has to stay alive as long as the window.
    const IReadOnlyReactiveList<MailLetterWidget::SetupData>& Letters;
    std::string Title;
    std::string ClearAll;
    std::function<void()> OnClose;
    std::function<void()> OnClear;
    std::function<void(const Text& mailId)> OnOpenLetter;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_mailLetterWidgetPrefab, _lettersRoot, _clearButton, _clearText, _closeButton, _header, _emptyMark)

private:
  void Add(const MailLetterWidget::SetupData& letter);
  void Remove(const MailLetterWidget::SetupData& letter);
  /// An empty box has nothing to clear.
  void ShowWhetherEmpty();

  // Instantiated under _lettersRoot for each added letter.
  const MailLetterWidget* _mailLetterWidgetPrefab = nullptr;
  Handle<Transform> _lettersRoot;
  Handle<Button> _clearButton;
  Handle<TextLabel> _clearText;
  Handle<Button> _closeButton;
  Handle<TextLabel> _header;
  Handle<SceneObject> _emptyMark;  // shown when there are no letters
  std::function<void(const Text& mailId)> _onOpenLetter;
  // Finds the row to destroy when a letter is removed. The mail id is the key, so two letters must
  // not share one.
  std::map<Text, Handle<MailLetterWidget>> _widgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mail
