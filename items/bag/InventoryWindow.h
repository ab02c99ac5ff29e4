#pragma once
#include "items/bag/CharacterPreviewWidget.h"
#include "items/bag/InventoryContent.h"
#include "items/bag/InventoryUnitSelectionWidget.h"
#include "ui/builder/WindowBase.h"

namespace Features::Items::Views {

/// The hero's inventory, and his and his mercenaries' equipment. A tab for each unit switches the preview, the slots
/// and the stats; the bag stays the hero's.
class InventoryWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::string Title = {};
    std::function<void()> OnClose = {};
    InventoryContent::SetupData Content;
    InventoryUnitSelectionWidget::SetupData Units;
    CharacterPreviewWidget::SetupData Preview;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  InventoryContent& Content() { return *_content; }
  CharacterPreviewWidget& Preview() { return *_characterPreviewWidget; }
  /// The player has chosen a tab.
  Subscribable<Text>& UnitSelected() { return _unitSelectionWidget->UnitSelected; }

  RECORD(_title, _closeButton, _unitSelectionWidget, _content, _characterPreviewWidget)

private:
  Handle<TextLabel> _title;
  Handle<Button> _closeButton;
  Handle<InventoryUnitSelectionWidget> _unitSelectionWidget;
  Handle<InventoryContent> _content;
  Handle<CharacterPreviewWidget> _characterPreviewWidget;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
