#pragma once
#include "engine/ui/controls/Button.h"
#include "ui/builder/WidgetBase.h"
#include "world/map/MinimapWidget.h"

namespace Features::Minimap {

/// The map on the screen: a small one in the corner, and a large one over the world while the player looks at it. Each
/// has the button that leads to the other.
class HUDMinimapWidget : public UIBuilder::WidgetBase {
public:
  /// The one that is shown.
  MinimapWidget& CurrentMinimapWidget() const { return *_currentMinimap; }

  void SetMinimapRatio(float ratio);
  void SetMask(const Texture& mask);
  void SetMinimapTexture(const Texture& picture);

  RECORD(_openMapButton, _closeMapButton, _openedMinimap, _closedMinimap)

protected:
  void Created() override;

private:
  void SetCurrentMinimap(MinimapWidget& view);

  Handle<Button> _openMapButton;
  Handle<Button> _closeMapButton;
  Handle<MinimapWidget> _openedMinimap;
  Handle<MinimapWidget> _closedMinimap;
  Handle<MinimapWidget> _currentMinimap;
  Subscriptions _subscriptions;
};

}  // namespace Features::Minimap
