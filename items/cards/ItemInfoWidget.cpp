/*
 * Fills a card once from its setup data, then animates it from the item's tile to its place in the
 * layout. Setup sets the texts and switches, creates the item tile and stat rows, measures the
 * finished content and puts the card at the start of its flight. Update then advances _fraction,
 * from which Fly derives both scale and position. A card is meant for one Setup, since a second
 * would add another tile and more rows beside the first ones.
 */
#include "items/cards/ItemInfoWidget.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"

namespace Features::Items::Info {

DESCRIBE(ItemInfoWidget)

void ItemInfoWidget::Setup(const SetupData& setupData) {
  _name->Text = setupData.Name;
  _type->Text = setupData.Type;
  _type->GetObject().SetActive(!setupData.Type.IsNoneOrEmpty());
  _rarityColor->Tint = setupData.ItemDataProvider.GetRarityColors(setupData.Item.Rarity()).Base;
  _equippedRoot->SetActive(setupData.IsEquipped);
  _femaleRoot->SetActive(setupData.Female);
  _sellWidgetRoot->SetActive(setupData.Price.has_value());
  if (setupData.Price) {
    _sellTitle->Text = setupData.PriceTitle;
    _sellPrice->Text = setupData.Price->Amount;
    _sellIcon->Picture = setupData.Price->Currency;
  }
  Instantiate(*_inventoryItemWidgetTemplate, *_itemHost).Setup(setupData.Item, setupData.ItemDataProvider);
  ShowStats(setupData);

  // Fit the card's height to its content.
  Layout::RebuildNow(_card->GetRect());
  Vector2 size{_card->GetRect().Size().x, _card->PreferredSize().y};
  RectTransform::Of(GetObject()).SetSize(size);
  // The card's size goes to this object too, because the surrounding layout has to reserve room
  // for the card while it is still small and elsewhere.
  GetObject().Get<LayoutElement>().PreferredSize = size;
  _startPosition = setupData.StartPosition;
  // Placing the card now, with _fraction still 0, keeps it from showing at full size before the
  // first Update.
  Fly();
}

void ItemInfoWidget::ShowStats(const SetupData& setupData) {
  _mainBuff->GetObject().SetActive(setupData.MainStat.has_value());
  _description->GetObject().SetActive(!setupData.MainStat);
  _description->Text = setupData.Description;
  if (setupData.MainStat) {
    _mainBuff->Setup(setupData.MainStat->Name, setupData.MainStat->Value);
    _statHigherArrow->SetActive(setupData.HighestStat);
    _statText->Tint = setupData.HighestStat ? _statHigherColor : _defaultStatColor;
  }
  _additionalBuffsRoot->GetObject().SetActive(!setupData.Buffs.empty());
  for (const Stat& buff : setupData.Buffs)
    Instantiate(*_statWidgetTemplate, *_additionalBuffsRoot).Setup(buff.Name, buff.Value);
}

void ItemInfoWidget::Update() {
  if (_fraction == 1) return;
  _fraction = Damp(_fraction, 1.0f, _damping, Clock::RealDelta());
  // Damping only approaches 1, so the last thousandth is skipped; the exact 1 lets the comparison
  // above end the flight.
  if (_fraction > 0.999f) _fraction = 1;
  Fly();
}

void ItemInfoWidget::Fly() {
  Transform& card = _card->GetTransform();
  card.SetLocalScale(Vector3(_fraction));
  // The end point is read anew on each call, so the flight still arrives if the layout moves this
  // object. At 0.25 the card has a quarter of its size and of its way.
  card.SetPosition(Lerp(_startPosition, GetTransform().Position(), _fraction));
}

}  // namespace Features::Items::Info
