#pragma once
#include "engine/ui/layout/LineLayout.h"
#include "ui/items/InventoryItemDragWidget.h"
#include "ui/items/IShopDataProvider.h"
#include "units/stats/StatInfoWidget.h"

namespace Features::Items::Info {

/// The card of one item: its name, stats and sell price. It flies out of the item's tile.
class ItemInfoWidget : public Component {
public:
  /// A stat's name and formatted value.
  struct Stat {
    Text Name;
    std::string Value;
  };
  struct SetupData {
    ItemInstance Item;
    const IItemDataProvider& ItemDataProvider;
    Text Name;
    Text Type;  // none unless it is equipment
    Text Description;
    std::optional<Stat> MainStat = {};  // takes the place of the description
    bool HighestStat = false;           // its main stat is the best of the compared items
    std::vector<Stat> Buffs = {};
    Text PriceTitle;
    std::optional<IShopDataProvider::Price> Price = {};
    bool IsEquipped = false;
    bool Female = false;
    Vector3 StartPosition{0};  // on the screen
  };
  void Setup(const SetupData& setupData);

  RECORD(_card, _name, _type, _description, _mainBuff, _additionalBuffsRoot, _statWidgetTemplate, _rarityColor,
         _sellWidgetRoot, _sellTitle, _sellPrice, _sellIcon, _inventoryItemWidgetTemplate, _itemHost, _equippedRoot,
         _statHigherArrow, _statText, _defaultStatColor, _statHigherColor, _femaleRoot, _damping)

protected:
  void Update() override;

private:
  void ShowStats(const SetupData& setupData);
  void Fly();

  Handle<ColumnLayout> _card;  // the visible part, which flies; this object stays in its layout position
  Handle<TextLabel> _name;
  Handle<TextLabel> _type;
  Handle<TextLabel> _description;
  Handle<Units::StatInfoWidget> _mainBuff;
  Handle<Transform> _additionalBuffsRoot;
  const Units::StatInfoWidget* _statWidgetTemplate = nullptr;
  Handle<Image> _rarityColor;
  Handle<SceneObject> _sellWidgetRoot;
  Handle<TextLabel> _sellTitle;
  Handle<TextLabel> _sellPrice;
  Handle<Image> _sellIcon;
  const Views::InventoryItemDragWidget* _inventoryItemWidgetTemplate = nullptr;
  Handle<Transform> _itemHost;
  Handle<SceneObject> _equippedRoot;
  Handle<SceneObject> _statHigherArrow;
  Handle<TextLabel> _statText;
  Color _defaultStatColor;
  Color _statHigherColor;
  Handle<SceneObject> _femaleRoot;
  float _damping = 8;  // rate of the flight, per second

  Vector3 _startPosition{0};
  float _fraction = 0;  // progress of the flight, 0 to 1
};

}  // namespace Features::Items::Info
