#pragma once
#include "items/bag/InventoryContentController.h"
#include "items/shop/SellerInventoryController.h"
#include "items/shop/ShopWindow.h"
#include "shared/rules/meta/ShopService.h"
#include "units/interaction/InteractionController.h"

namespace Features::Items::Shop {

/// Lets the hero trade with merchants: what he drags out of their goods he buys, what he drags into them he sells. Each
/// time he is asked first, and the shared rules do the rest.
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

  /// Lasts until the window has closed. Gives false at once when the unit has nothing to sell.
  Task<bool> OpenUnitShop(Units::UnitId ownerUnitId);

  /// Of a merchant's product. Of a price in several currencies the first one is shown.
  Price GetPrice(const ItemInstance& item) const override;
  /// Of one piece of what the hero owns.
  Price GetSellPrice(const ItemInstance& item) const override;

  Task<bool> GetDragAccepted(const Controllers::IInventory& source, const Controllers::IInventory& target,
                             DragNDrop::InventoryPosition position, ItemInstance item) override;

private:
  /// Shows the merchant's pages until the player closes the window.
  Task<> ShowWindow(Units::UnitId ownerUnitId, const ShopService::Pages* pages);
  /// The question whether the hero buys or sells, until it is answered.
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
