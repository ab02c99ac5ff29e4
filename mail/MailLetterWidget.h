/*
 * Describes a row whose click goes to a callback and whose marks follow a flag that it shares with
 * the list entry.
 */
#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/base/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Mail {

/// A letter in the list.
class MailLetterWidget : public Component {
public:
  struct SetupData {
    Text MailId;
    std::string Title;
    // Shared, so that setting it through the list entry also reaches the row.
    std::shared_ptr<ReactiveValue<bool>> Read;

    // Compares Read by pointer, so entries with equal text but separate flags differ.
    bool operator==(const SetupData&) const = default;
  };
  void Setup(const SetupData& setupData, std::function<void()> onClick);

  RECORD(_button, _title, _readMark, _newMark)

private:
  void Show(bool isRead);

  Handle<Button> _button;
  Handle<TextLabel> _title;
  Handle<SceneObject> _readMark;
  Handle<SceneObject> _newMark;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mail
