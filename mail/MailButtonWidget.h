#pragma once
#include "engine/ui/controls/Button.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Mail {

/// The HUD button that opens the mail window. Its badge marks unread letters.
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
