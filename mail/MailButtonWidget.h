#pragma once
#include "engine/ui/controls/Button.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Mail {

/// Opens the letters. A badge says that there is something new.
class MailButtonWidget : public UIBuilder::WidgetBase {
public:
  using SetupData = std::function<void()>;
  void Setup(const SetupData& onClick);

  void SetBadgeActive(bool isActive) { _badge->SetActive(isActive); }

  RECORD(_button, _badge)

private:
  Handle<Button> _button;
  Handle<SceneObject> _badge;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mail
