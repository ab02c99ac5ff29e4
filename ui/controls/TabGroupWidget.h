#pragma once
#include "ui/controls/MercenaryButtonWidget.h"

namespace Features::UIControls {

/// One tab of a row and what it shows.
struct TabInfo {
  std::vector<Handle<SceneObject>> Targets;
  Handle<MercenaryButtonWidget> SwitchButton;
  bool Default = false;  // chosen first
  RECORD(Targets, SwitchButton, Default)
};

/// A row of tabs, of which one is chosen. An object may belong to several of them.
class TabGroupWidget : public Component {
public:
  /// Binds the buttons to their tabs and selects the default one. Called once, when the window is set up.
  void RefreshSelection();
  void OnTabSelected(const TabInfo& selectedTab);

  Event<> SelectionChanged;

  std::vector<TabInfo> Tabs;
  /// Moves to the button of the chosen tab.
  Optional<Handle<Transform>> TabHighlight;
  Optional<const Sprite*> DefaultSprite;
  Optional<const Sprite*> HighlightedSprite;

  RECORD(Tabs, TabHighlight, DefaultSprite, HighlightedSprite)

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::UIControls
