/*
 * Declares a message box that is described entirely by its setup data: what it says, how it looks
 * and what each button calls.
 */
#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WindowBase.h"
#include "ui/controls/Binding.h"

namespace Features::UniversalAccept {

/// A message box with one or two buttons.
class AcceptWindow : public UIBuilder::WindowBase {
public:
  // Warning gives a red glow, Positive a green one.
  enum class Style { Warning, Positive };
  enum class Layout { Accept, AcceptCancel };

  /// The texts are already localized.
  struct SetupData {
    // The types are qualified because the members have the same names and hide them inside this
    // struct.
    AcceptWindow::Style Style = Style::Warning;
    AcceptWindow::Layout Layout = Layout::Accept;
    std::string Title = {};
    std::string Description = {};
    std::string Accept = {};
    std::string Cancel = {};
    // Each callback is bound to its button in Setup.
    std::function<void()> OnAccept = {};
    std::function<void()> OnCancel = {};
  };

  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_title, _description, _accept, _acceptButton, _cancel, _cancelButton, _innerGlow)

private:
  Handle<TextLabel> _title;
  Handle<TextLabel> _description;
  Handle<TextLabel> _accept;
  Handle<Button> _acceptButton;
  Handle<TextLabel> _cancel;
  Handle<Button> _cancelButton;
  Handle<Image> _innerGlow;
  Subscriptions _subscriptions;
};

}  // namespace Features::UniversalAccept
