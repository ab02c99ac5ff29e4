/*
 * Keeps one tab of a row chosen: the first selection or a click restyles the buttons, switches the
 * tabs' objects and then raises SelectionChanged.
 */
#include "ui/controls/TabGroupWidget.h"

#include "engine/scene/PartField.h"

namespace Features::UIControls {

DESCRIBE(TabInfo)
DESCRIBE(TabGroupWidget)

void TabGroupWidget::RefreshSelection() {
  // The handlers keep references to the elements of Tabs, so the list must not change afterwards.
  for (const TabInfo& tab : Tabs)
    tab.SwitchButton->Button().Clicked.Subscribe(_subscriptions, [this, &tab] { OnTabSelected(tab); });
  auto first = std::ranges::find_if(Tabs, &TabInfo::Default);
  // Without a default the first tab is taken; an empty list makes at() throw.
  OnTabSelected(first != Tabs.end() ? *first : Tabs.at(0));
}

void TabGroupWidget::OnTabSelected(const TabInfo& selectedTab) {
  for (const TabInfo& tab : Tabs) {
    bool isSelected = &tab == &selectedTab;
    if (isSelected && TabHighlight) {
      Transform& highlight = *TabHighlight;
      highlight.SetParent(&tab.SwitchButton->Button().GetTransform(), Keep::Local);
      highlight.SetLocalPose({}, NoRotation);
      highlight.SetLocalScale(Vector3(1));
    }
    if (const Sprite* picture = isSelected ? HighlightedSprite : DefaultSprite)
      tab.SwitchButton->SetBackgroundDefault(*picture);
    // Objects shared with the chosen tab are not switched off, so the order of the tabs does not
    // matter.
    for (const Handle<SceneObject>& target : tab.Targets)
      if (isSelected || std::ranges::find(selectedTab.Targets, target) == selectedTab.Targets.end())
        target->SetActive(isSelected);
  }
  SelectionChanged.Raise();
}

}  // namespace Features::UIControls
