#pragma once
#include "shared/data/configs/ShopsConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Backend::Shared::Services::Shop {

/// The merchants: what they offer, and the rules of buying and selling. Their stock is unlimited, so the profile stores
/// none of it.
class ShopService : public Handles<SellItemOperation, BuyItemOperation> {
public:
  using Pages = std::vector<std::unique_ptr<Inventory::Controllers::GridInventoryController>>;

  ShopService(Inventory::ItemsService& itemsService, const ShopsConfig& shopsConfig, SharedContext& sharedContext,
              Inventory::PlayerInventoryService& playerInventoryService,
              OperationCallbacksQueue& operationCallbacksQueue);

  OperationCallback<Text> ProductBought;
  OperationCallback<ItemInstance> ItemSold;
  OperationCallback<> NotEnoughCurrency;

  /// The pages on which the merchant lays out his products, one for each category; null when the unit has no shop.
  const Pages* GetUnitShopInventories(const Text& unitId) const;

  /// The price of the product that an item on such a page represents.
  const List<PriceItem>& GetPrice(const Text& unitOwnerId, const ItemInstance& item) const;

  void Process(const SellItemOperation& operation, DateTime utcTime) override;
  void Process(const BuyItemOperation& operation, DateTime utcTime) override;

private:
  struct Shop {
    const ShopConfig* Config;
    std::deque<Inventory::Controllers::GridInventory> Grids;  // of the pages
    Pages InventoryControllers;
  };

  void LayOut(Shop& shop, const ItemInstance& item, OperationCallbacksQueue& operationCallbacksQueue);
  const Product& GetProduct(const Text& unitOwnerId, const Text& mainItemId) const;
  bool HasRoomFor(const Product& product, const InventoryPosition& targetSlot);
  bool HasRoomFor(const SellPriceComponent& price, const ItemInstance& soldItem);

  Inventory::ItemsService& _itemsService;
  Inventory::PlayerInventoryService& _playerInventoryService;
  std::map<Text, Shop> _shops;
};

}  // namespace Backend::Shared::Services::Shop
