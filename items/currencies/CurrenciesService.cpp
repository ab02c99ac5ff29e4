/*
 * Keeps one formatted, observable count per requested item type and brings it up to date on
 * inventory events. The constructor subscribes first, then creates the properties of the HUD's
 * currencies and hands them to the widget by reference, so this service has to outlive the HUD's
 * use of them.
 */
#include "items/currencies/CurrenciesService.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"

namespace Features::Currencies {

using UIBuilder::WidgetGroup;

CurrenciesService::CurrenciesService(UIBuilder::UIBuilderService& uiBuilderService,
                                     PlayerInventoryService& playerInventoryService,
                                     const Items::ItemsService& itemsService)
    : _playerInventoryService(playerInventoryService) {
  playerInventoryService.ItemTypeAdded.Subscribe(_subscriptions, this, &CurrenciesService::Refresh);
  playerInventoryService.ItemTypeRemoved.Subscribe(_subscriptions, this, &CurrenciesService::Refresh);
  // This event's text is not used, so all the tracked counts are read again.
  playerInventoryService.ItemDropped.Subscribe(_subscriptions, [this](const Text&) {
    for (auto& [itemType, count] : _countProperties) count.Set(GetFormattedCount(itemType));
  });

  CurrenciesHUD::SetupData currencies;
  for (Text itemType : {"coin", "mercenaryPart", "hard"})
    currencies.push_back({itemsService.GetItemIcon(itemType), GetCurrencyCountReactiveProperty(itemType)});
  uiBuilderService.SetWidgetGroupActive(WidgetGroup::Currencies, false);  // before there is anything to fade out
  uiBuilderService.BuildWidget<CurrenciesHUD>("CurrenciesHUD", WidgetGroup::Currencies, currencies, 50);
}

const IReadOnlyReactiveValue<std::string>& CurrenciesService::GetCurrencyCountReactiveProperty(const Text& itemType) {
  // The first request for a type creates its property and later ones return the same. Elements of
  // a std::map stay in place, so references given out earlier survive the adding of other types.
  return _countProperties.try_emplace(itemType, GetFormattedCount(itemType)).first->second;
}

std::string CurrenciesService::GetFormattedCount(const Text& itemType) const {
  return AMath::FormatToShort(_playerInventoryService.GetItemCount(itemType));
}

// The count in the event is ignored in favour of the inventory's own total, which lets adding and
// removing share this handler. Types that nobody has requested are skipped.
void CurrenciesService::Refresh(const Text& itemType, int64_t) {
  auto property = _countProperties.find(itemType);
  if (property != _countProperties.end()) property->second.Set(GetFormattedCount(itemType));
}

}  // namespace Features::Currencies

template struct Core::Service<Features::Currencies::CurrenciesService>;
