#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/items/IShopDataProvider.h"

namespace Features::Items::Views {

/// The price tag on an item's tile.
class PriceAttachmentWidget : public Component {
public:
  void Setup(const ItemInstance& item, const IShopDataProvider& shopDataProvider);

  RECORD(_price, _currencyImage)

private:
  Handle<TextLabel> _price;
  Handle<Image> _currencyImage;
};

}  // namespace Features::Items::Views
