#pragma once
#include "items/cards/IItemInfoProvider.h"
#include "items/cards/InfoLayoutWidget.h"
#include "items/cards/ItemInfoWidget.h"
#include "items/ItemsService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Features::Items::Info {

/// Shows the card of a long-pressed item, and beside it the cards of the equipped items of the same type. The cards
/// stay until a tap.
class ItemInfoController {
public:
  using InfoWidgetConfig = Network::Shared::Configs::InfoWidget::InfoWidgetConfig;
  using IInventoryController = Backend::Shared::Services::Inventory::Controllers::IInventoryController;
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  ItemInfoController(const ResourcesService& resourcesService, PlayerInventoryService& playerInventoryService,
                     const ItemsService& itemsService, const InfoWidgetConfig& infoWidgetConfig,
                     const Units::StatsService& statsService, const LocalizationService& localizationService);

  void RegisterInventory(IItemInfoProvider& infoProvider, InfoLayout infoLayout);
  void UnregisterInventory(IItemInfoProvider& infoProvider) { _providers.erase(&infoProvider); }

  /// Whose equipment the items are compared with: the hero's, until a window shows somebody else.
  void SetSelectedEquipment(const IInventoryController& equipment) { _selectedEquipment = &equipment; }

  void HideItemInfo();

private:
  using StatId = Units::StatId;

  void ShowItemInfos(const ItemInstance& item, Vector3 position, InfoLayout layout);
  void ShowItemInfo(const ItemInstance& item, std::span<const ItemInstance> compared, Vector3 position,
                    InfoLayout layout);
  std::optional<StatId> FindMainStat(const ItemInstance& item) const;
  static bool IsBest(const ItemInstance& item, std::span<const ItemInstance> compared, StatId mainStat);

  const ResourcesService& _resourcesService;
  const ItemsService& _itemsService;
  const InfoWidgetConfig& _infoWidgetConfig;
  const Units::StatsService& _statsService;
  const LocalizationService& _localizationService;
  const IInventoryController* _selectedEquipment;
  Handle<InfoLayoutWidget> _layout;
  std::vector<Handle<ItemInfoWidget>> _cards;
  std::map<IItemInfoProvider*, Subscriptions> _providers;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Info
