/*
 * Copies the provider's price into the tag. Without a currency picture the icon is hidden, while
 * the amount is still written.
 */
#include "items/tiles/PriceAttachmentWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(PriceAttachmentWidget)

void PriceAttachmentWidget::Setup(const ItemInstance& item, const IShopDataProvider& shopDataProvider) {
  auto [currency, amount] = shopDataProvider.GetPrice(item);
  _currencyImage->Picture = currency;
  _currencyImage->GetObject().SetActive(currency != nullptr);
  _price->Text = amount;
}

}  // namespace Features::Items::Views
