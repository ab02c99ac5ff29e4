#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Core {

/// What the player sees while the game or a scene is loaded. A button copies the debug line (version and user) to the
/// clipboard.
class LoadingScreenReferenceContainer : public Component {
public:
  /// Above everything but the beta-end dialog and the backend's messages; while it fades out, above these too.
  static constexpr int SortingOrder = 32765;

  /// A new one, which survives the change of scenes until it is removed.
  static LoadingScreenReferenceContainer& Show(const LoadingScreenReferenceContainer& original);
  void Remove();

  void SetText(const std::string& text) { _text->Text = text; }
  void SetDebugText(const std::string& text) { _debugText->Text = text; }
  /// From 0 to 1.
  void SetFill(float fill) { _loadingBarFill->FillAmount = fill; }

  RECORD(_contents, _text, _debugText, _copyDebugTextButton, _loadingBarFill)

protected:
  void Created() override;

private:
  Handle<CanvasGroup> _contents;  // everything but the dark background
  Handle<TextLabel> _text;
  Handle<TextLabel> _debugText;
  Handle<Button> _copyDebugTextButton;
  Handle<Image> _loadingBarFill;
  Subscriptions _subscriptions;
};

}  // namespace Core
