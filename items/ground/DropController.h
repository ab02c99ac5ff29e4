#pragma once
#include "backend/IBackendService.h"
#include "core/resources/ResourcesService.h"
#include "items/drag/InventoryController.h"
#include "items/ground/DropAnimationController.h"
#include "shared/rules/inventory/WorldInventoryService.h"
#include "units/interaction/HeroFeatures.h"
#include "units/registry/ItemView.h"

namespace Features::Items::Controllers {

using Views::ItemView;

/// Shows the items on the ground: loot, and what the hero dropped. Each plays the drop animation, lands flat and can be
/// picked up from then on.
class DropController : public IInventory, public Player::IWorldItems {
public:
  DropController(Backend::Shared::Services::Inventory::WorldInventoryService& worldInventoryService,
                 const ResourcesService& resourcesService, const DropAnimationController& dropAnimationController,
                 Network::IBackendService& backendService, Player::HeroFeatures& heroFeatures);

  /// Raised when an item has landed, and just before it is removed. Its view exists in both cases.
  Event<ItemInstance, Handle<ItemView>> ItemAddedToWorld;
  Event<ItemInstance, Handle<ItemView>> ItemRemovedFromWorld;

  /// The items that have landed, in order of landing.
  const std::vector<ItemInstance>& Items() const override { return _items; }
  const Transform* FindView(const Text& itemId) const override;
  void TakeItem(const Text& itemId) override;

  // The ground takes everything that the party has, but no merchant's goods, and gives nothing in exchange.
  bool CheckOccupied(const IInventory& source, const InventoryPosition&, const ItemInstance&) const override {
    return !dynamic_cast<const InventoryController*>(&source);
  }
  std::optional<ItemInstance> SwapAvailable(const InventoryPosition&, const ItemInstance&) const override { return {}; }
  bool StackAvailable(const InventoryPosition&, const ItemInstance&) const override { return false; }

private:
  struct Drop {
    Handle<ItemView> View;
    TaskHandle Landing;
  };

  void OnItemAdded(const ItemInstance& item);
  void OnItemRemoved(const ItemInstance& item);
  const ItemView& LoadModel(const Text& path) const;
  Task<> Land(ItemInstance item, Handle<ItemView> view);

  const ResourcesService& _resourcesService;
  const DropAnimationController& _dropAnimationController;
  Network::IBackendService& _backendService;
  std::unordered_map<Text, Drop> _drops;  // by item id, in the air and on the ground
  std::vector<ItemInstance> _items;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Items::Controllers
