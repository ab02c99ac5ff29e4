#pragma once
#include "items/bag/InventoryContentController.h"
#include "items/shop/SellerInventoryController.h"
#include "items/shop/ShopWindow.h"
#include "shared/rules/meta/ShopService.h"
#include "units/interaction/InteractionController.h"

namespace Features::Items::Shop {

/// Trading with merchants: dragging an item out of their goods buys it, dragging one in sells it. The player confirms
/// each trade, and the shared rules carry it out.
class UnitShopService : public IShopDataProvider, public DragNDrop::IDragPostprocessor {
public:
  using ShopsConfig = Network::Shared::Configs::Shops::ShopsConfig;
  using ShopService = Backend::Shared::Services::Shop::ShopService;

  UnitShopService(const ShopsConfig& shopsConfig, UIBuilder::UIBuilderService& uiBuilderService,
                  const ItemsService& itemsService, Controllers::InventoryContentController& inventoryContentController,
                  DragNDrop::DragNDropController& dragNDropController, Info::ItemInfoController& itemInfoController,
                  Network::IBackendService& backendService, ShopService& shopService,
                  const Units::UnitsService& unitsService, Player::InteractionController& interactionController,
                  const LocalizationService& localizationService, Player::HeroFeatures& heroFeatures);

  /// Raised when the window has closed, before OpenUnitShop returns.
  Event<> ShopClosed;

  /// Finishes when the window has closed. Returns false at once when the unit has nothing to sell.
  Task<bool> OpenUnitShop(Units::UnitId ownerUnitId);

  /// The price of a merchant's product. If it has several currencies, only the first is returned.
  Price GetPrice(const ItemInstance& item) const override;
  /// The sell price of one piece of an item that the hero owns.
  Price GetSellPrice(const ItemInstance& item) const override;

  Task<bool> GetDragAccepted(const Controllers::IInventory& source, const Controllers::IInventory& target,
                             DragNDrop::InventoryPosition position, ItemInstance item) override;

private:
  /// Shows the merchant's pages until the player closes the window.
  Task<> ShowWindow(Units::UnitId ownerUnitId, const ShopService::Pages* pages);
  /// Shows the buy or sell confirmation, and returns whether the player accepted.
  Task<bool> Ask(ItemInstance item, bool isSale);

  const ShopsConfig& _shopsConfig;
  UIBuilder::UIBuilderService& _uiBuilderService;
  const ItemsService& _itemsService;
  Controllers::InventoryContentController& _inventoryContentController;
  DragNDrop::DragNDropController& _dragNDropController;
  Info::ItemInfoController& _itemInfoController;
  Network::IBackendService& _backendService;
  ShopService& _shopService;
  const Units::UnitsService& _unitsService;
  const LocalizationService& _localizationService;
  Units::UnitId _currentInventoryOwnerId;  // the merchant visited last
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Shop
