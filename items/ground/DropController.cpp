/*
 * Keeps a view in the scene for the items of the world inventory. OnItemAdded puts the view at its
 * final spot and starts Land, which adds the item to _items and raises ItemAddedToWorld when the
 * animation is over. Thus _drops also knows items in the air, while _items holds only landed ones.
 * TakeItem just sends an operation; the view goes when the inventory reports the removal to
 * OnItemRemoved.
 */
#include "items/ground/DropController.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Template.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Items::Controllers {

using Network::AsEngineVector;
using Network::Shared::Configs::Items::Positions::DropPosition;

namespace {

/// Puts an item on the ground below it, centred on its drop position. One that fell into a wall or off the edge moves
/// to the nearest point of the navigation mesh, where it can be seen.
void PutOnGround(ItemView& view) {
  // The ray starts 2 above the spot and is 10 long, so it finds terrain from 2 above to 8 below.
  // The item then rests 0.1 over the hit.
  constexpr float Above = 2, Reach = 10, Gap = 0.1f;
  constexpr float SearchRadius = 3;  // loot scatters up to 2.2 m from a corpse, which may lie at the very edge
  Transform& place = view.GetTransform();
  // Without a mesh point in range the original position is kept.
  Vector3 spot = Navigation::Nearest(place.Position(), SearchRadius).value_or(place.Position());
  auto ground = Physics::Raycast(spot + Up * Above, -Up, Reach, Layers::Mask({"Terrain"}));
  if (!ground) return Log::Error("no terrain");
  place.SetPosition(ground->Point + Up * Gap);
  Vector3 center = place.PointToLocal(view.GetVisualCenter());
  // Moves the children and not the root, so the root stays on the spot. If the visual centre is at
  // x 0.5 locally, each child shifts by -0.5 and the centre meets the root.
  for (Transform* part : place.Children()) part->SetLocalPosition(part->LocalPosition() - center);
}

}  // namespace

DropController::DropController(Backend::Shared::Services::Inventory::WorldInventoryService& worldInventoryService,
                               const ResourcesService& resourcesService,
                               const DropAnimationController& dropAnimationController,
                               Network::IBackendService& backendService, Player::HeroFeatures& heroFeatures)
    : _resourcesService(resourcesService),
      _dropAnimationController(dropAnimationController),
      _backendService(backendService) {
  auto& world = worldInventoryService.InventoryController();
  // Items already in the world raise no event, so they are added by hand. Their landing is
  // reported some frames later, which gives listeners time to subscribe after construction.
  for (const ItemInstance& item : world.Items()) OnItemAdded(item);
  world.ItemAdded.Subscribe(_subscriptions,
                            [this](const ItemInstance& item, const DropPosition&) { OnItemAdded(item); });
  world.ItemRemoved.Subscribe(_subscriptions, this, &DropController::OnItemRemoved);
  heroFeatures.WorldItems = this;
}

const ItemView& DropController::LoadModel(const Text& path) const {
  if (const ItemView* model = path.IsNoneOrEmpty() ? nullptr : _resourcesService.LoadResource<ItemView>(path.View()))
    return *model;
  // Keyed by the model's path, so many items with the same missing model cause one warning.
  Log::WarnOnce("model " + path.Value(), "resource at path {} not found!", path);
  return _resourcesService.NeedResource<ItemView>("Prefabs/Items/UnknownItem");  // so that it can still be taken
}

void DropController::OnItemAdded(const ItemInstance& item) {
  const auto& drop = *item.Position().As<DropPosition>();
  const ItemView& model = LoadModel(item.Model());
  ItemView& view = Instantiate(model, {AsEngineVector(drop.Position), FromEuler(AsEngineVector(drop.RotationEuler)) *
                                                                          FromEuler(model.DropEulerRotation)});
  // Body parts are for a wearer; they are hidden before PutOnGround measures the visual centre.
  if (auto* armor = dynamic_cast<Views::ArmorView*>(&view))
    for (const auto& part : armor->BodyParts()) part->GetObject().SetActive(false);
  // Has to precede Land, because the animation takes the current position as the place to land.
  PutOnGround(view);
  _drops[item.ItemId()] = {view, _tasks.Run(Land(item, view))};
}

// Takes the item by value, since the coroutine runs on after the caller's reference may have
// ended.
Task<> DropController::Land(ItemInstance item, Handle<ItemView> view) {
  auto landing = _dropAnimationController.Play(view->GetTransform());
  co_await landing;
  _items.push_back(item);
  ItemAddedToWorld.Raise(item, view);
}

void DropController::OnItemRemoved(const ItemInstance& item) {
  auto drop = _drops.extract(item.ItemId());
  if (!drop) return Log::Info("item view not exists!");
  auto& [view, landing] = drop.mapped();
  landing.Stop();  // an item taken in mid-air never lands
  if (!view) return;
  // Raised before Destroy so that listeners can still use the view. It also comes for an item
  // taken in mid-air, for which ItemAddedToWorld was never raised.
  ItemRemovedFromWorld.Raise(item, view);
  std::erase(_items, item);
  view->GetObject().Destroy();
}

// Finds falling items too. The result is null for an unknown id or a view that no longer exists.
const Transform* DropController::FindView(const Text& itemId) const {
  auto drop = _drops.find(itemId);
  return drop == _drops.end() || !drop->second.View ? nullptr : &drop->second.View->GetTransform();
}

void DropController::TakeItem(const Text& itemId) {
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::TakeItemOperation{itemId});
}

}  // namespace Features::Items::Controllers

template struct Core::Service<Features::Items::Controllers::DropController>;
