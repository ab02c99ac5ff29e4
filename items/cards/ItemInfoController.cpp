/*
 * Shows info cards for a long-pressed item and for the worn items of the same equipment type. A
 * registered view's event leads to ShowItemInfos, which picks the items to compare, and on to
 * ShowItemInfo, which fills and adds a single card. The cards share one layer, which starts
 * hidden, is switched on with each card, and is emptied and hidden again by a tap. Buffs are
 * summed before they are shown or compared, so the figures on a card and its best mark rest on the
 * same amounts.
 */
#include "items/cards/ItemInfoController.h"

#include "core/container/Service.h"
#include "core/helpers/CanvasBuilder.h"
#include "engine/scene/Template.h"

namespace Features::Items::Info {

using namespace Network::Shared::Configs::Items::Components;
using Network::Shared::Configs::InfoWidget::EquipmentTypeStatsConfig;
using Units::StatId;

namespace {

/// The item's buffs, those of the same stat and kind added up: a generated item can roll its main stat a second time.
std::vector<StatBuffComponent> SumBuffs(const ItemInstance& item) {
  // The sums are copies, so adding to them leaves the item's own components alone. Buffs of 3 and
  // 5 with the same stat and kind become one of 8; a buff of another kind stays apart.
  std::vector<StatBuffComponent> sums;
  for (const auto* buff : item.GetComponents<StatBuffComponent>()) {
    auto sum = std::ranges::find_if(sums, [buff](const StatBuffComponent& each) {
      return each.StatId == buff->StatId && each.ModificationType == buff->ModificationType;
    });
    if (sum == sums.end())
      sums.push_back(*buff);
    else
      sum->Amount = sum->Amount + buff->Amount;
  }
  return sums;
}

/// The item's bonus to a stat, if any. Weapons are compared by their maximum damage, melee or ranged.
std::optional<Decimal> FindAmount(const ItemInstance& item, StatId mainStat) {
  bool isDamage = mainStat == StatId::CustomFormattedDamage || mainStat == StatId::CustomFormattedRangeDamage;
  // The first matching sum is taken, so an item with both melee and ranged maximum damage counts
  // only the one that comes first among its buffs.
  for (const StatBuffComponent& buff : SumBuffs(item))
    if (isDamage ? buff.StatId == StatId::DamageMax || buff.StatId == StatId::DamageRangeMax : buff.StatId == mainStat)
      return buff.Amount;
  return {};
}

}  // namespace

ItemInfoController::ItemInfoController(const ResourcesService& resourcesService,
                                       PlayerInventoryService& playerInventoryService, const ItemsService& itemsService,
                                       const InfoWidgetConfig& infoWidgetConfig,
                                       const Units::StatsService& statsService,
                                       const LocalizationService& localizationService)
    : _resourcesService(resourcesService),
      _itemsService(itemsService),
      _infoWidgetConfig(infoWidgetConfig),
      _statsService(statsService),
      _localizationService(localizationService),
      _selectedEquipment(&playerInventoryService.EquipmentController()) {
  Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(100);
  _layout = Instantiate(resourcesService.NeedResource<InfoLayoutWidget>("Prefabs/UI/Widgets/DefaultInfoLayout"),
                        canvas.GetTransform());
  _layout->Clicked.Subscribe(_subscriptions, this, &ItemInfoController::HideItemInfo);
  _layout->GetObject().SetActive(false);
}

void ItemInfoController::RegisterInventory(IItemInfoProvider& infoProvider, InfoLayout infoLayout) {
  // The view's address is the key and the entry holds its subscription. A second registration
  // throws before it subscribes, so one press can't show the cards twice.
  auto [provider, isNew] = _providers.try_emplace(&infoProvider);
  if (!isNew) throw std::logic_error("the view shows item cards already");
  infoProvider.ItemLongClicked.Subscribe(
      provider->second,
      [this, infoLayout](const ItemInstance& item, Vector3 position) { ShowItemInfos(item, position, infoLayout); });
}

void ItemInfoController::ShowItemInfos(const ItemInstance& item, Vector3 position, InfoLayout layout) {
  // The pressed item goes first: the loop over the worn items' cards starts at 1 to skip it, and
  // IsBest gives the first item a tie.
  std::vector<ItemInstance> compared{item};
  if (const auto* equipment = item.GetComponent<EquipmentComponent>())
    for (const ItemInstance& worn : _selectedEquipment->Items()) {
      const auto* other = worn.GetComponent<EquipmentComponent>();
      // A pressed item that is itself worn is left out here, or it would be compared with itself
      // and get two cards.
      if (other && other->Type == equipment->Type && worn != item) compared.push_back(worn);
    }
  // The worn items' cards are added before the pressed item's, which is therefore the last one
  // under the root.
  for (size_t i = 1; i < compared.size(); i++) ShowItemInfo(compared[i], compared, position, layout);
  ShowItemInfo(item, compared, position, layout);
}

void ItemInfoController::ShowItemInfo(const ItemInstance& item, std::span<const ItemInstance> compared,
                                      Vector3 position, InfoLayout layout) {
  ItemInfoWidget::SetupData card{.Item = item,
                                 .ItemDataProvider = _itemsService,
                                 .Name = _itemsService.GetItemName(item),
                                 .Type = _itemsService.GetItemSubTypeName(item),
                                 .Description = _itemsService.GetItemDescription(item),
                                 .PriceTitle = _localizationService.Localize("inventory.sellPrice"),
                                 .StartPosition = position};
  // Checked by item id for each card, so a pressed item that is worn is marked as equipped too.
  card.IsEquipped = std::ranges::count(_selectedEquipment->Items(), item.ItemId(), &ItemInstance::ItemId) > 0;
  if (const auto* equipment = item.GetComponent<EquipmentComponent>()) card.Female = equipment->Female.value_or(false);

  const std::vector<StatBuffComponent> sums = SumBuffs(item);
  // These pointers lead into sums, which must not change or go away while they are in use.
  std::vector<const StatBuffComponent*> buffs;
  for (const StatBuffComponent& sum : sums) buffs.push_back(&sum);
  if (auto mainStat = FindMainStat(item)) {
    card.MainStat = {_statsService.GetStatName(*mainStat), _statsService.GetStatFormattedValue(*mainStat, buffs)};
    card.HighestStat = IsBest(item, compared, *mainStat);
  }
  // Hidden stats are dropped from this list only; they still count towards the main stat above.
  for (const auto* buff : buffs)
    if (!std::ranges::count(_infoWidgetConfig.HiddenStats, buff->StatId))
      card.Buffs.push_back(
          {_statsService.GetStatName(buff->StatId),
           _statsService.GetBuffStatFormattedValue(buff->StatId, buff->Amount.ToFloat(), buff->ModificationType)});
  // An item without a sell price, or with a price of zero, leaves the card's price unset.
  if (const auto* price = item.GetComponent<SellPriceComponent>(); price && price->Count > 0)
    card.Price = {_itemsService.GetItemIcon(price->ItemTypeId), std::to_string(price->Count)};

  _layout->GetObject().SetActive(true);
  auto& original = _resourcesService.NeedResource<ItemInfoWidget>("Prefabs/UI/Widgets/InfoWidget");
  _cards.emplace_back(Instantiate(original, _layout->Root(layout)))->Setup(card);
}

// An entry for the exact subtype wins wherever it stands in the config. Without one, the first
// entry of the same type decides: if the config lists subtypes A and B, an item of subtype C gets
// the main stat of A. An item that is not equipment has no main stat.
std::optional<StatId> ItemInfoController::FindMainStat(const ItemInstance& item) const {
  const auto* equipment = item.GetComponent<EquipmentComponent>();
  if (!equipment) return {};
  const EquipmentTypeStatsConfig* ofType = nullptr;
  for (const EquipmentTypeStatsConfig& config : _infoWidgetConfig.Equipment) {
    if (config.EquipmentType != equipment->Type) continue;
    if (config.EquipmentSubType == equipment->SubType) return config.MainStat;
    if (!ofType) ofType = &config;
  }
  return ofType ? std::optional(ofType->MainStat) : std::nullopt;
}

// Tells whether this item has the highest amount of the main stat. For amounts of 5, 8 and 8 only
// the second item is best, since a later one has to be strictly higher to replace it. Items
// without the stat are passed over.
bool ItemInfoController::IsBest(const ItemInstance& item, std::span<const ItemInstance> compared, StatId mainStat) {
  // A single item has nothing to beat, so it gets no mark. The item must be one of those compared:
  // as it has an amount, the loop below is then sure to find a best one to dereference.
  if (compared.size() < 2 || !FindAmount(item, mainStat)) return false;
  const ItemInstance* best = nullptr;
  for (const ItemInstance& each : compared)  // the first wins a tie
    if (auto amount = FindAmount(each, mainStat); amount && (!best || *amount > *FindAmount(*best, mainStat)))
      best = &each;
  return *best == item;
}

void ItemInfoController::HideItemInfo() {
  // The list is emptied before the cards are destroyed, so the next long press starts with no old
  // cards.
  for (const auto& card : std::exchange(_cards, {})) card->GetObject().Destroy();
  _layout->GetObject().SetActive(false);
}

}  // namespace Features::Items::Info

template struct Core::Service<Features::Items::Info::ItemInfoController>;
