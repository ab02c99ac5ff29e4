/*
 * Registers the gallery's samples for the inventory window, the shop and the belt. A sample
 * creates its own InventoryStage, stocks it if needed and resolves the controllers that build the
 * widgets. The more specific samples first run a simpler one and then act on the views it left in
 * the scene, by raising their events or placing widgets over them. Hence the window has to be open
 * before Scenes::FindFirst is called.
 */
#include "items/gallery/ItemViews.h"

#include "core/helpers/CanvasBuilder.h"
#include "items/bag/InventoryWindowController.h"
#include "items/currencies/CurrenciesService.h"
#include "items/gallery/InventoryStage.h"
#include "items/shop/ShopWindow.h"
#include "shared/rules/meta/ShopService.h"
#include "ui/gallery/SampleTrader.h"

namespace Features::Items {

using Backend::Shared::Services::Inventory::PlayerInventoryService;
using Network::Shared::Configs::Items::Positions::CellInventoryPosition;
using UIBuilder::Gallery;
using UIBuilder::WidgetGroup;

namespace {

/// A hero who has something of everything.
InventoryStage& MakeStage(Gallery& gallery) {
  // Made through the gallery and not as a local, so the reference can be handed to the caller.
  auto& stage = gallery.Make<InventoryStage>(gallery);
  // ShowDrag takes the first worn item, so at least one of these two has to end up equipped.
  for (const char* type : {"plain_sword", "plain_shield"}) stage.Give(type);
  stage.Give("coin", 1520);
  stage.Give("mercenaryPart", 36);
  stage.Give("hard", 12);
  stage.Give("potion_health_large", 3);
  stage.Give("potion_mana_small", 8);
  stage.Give("town_portal", 2);
  return stage;
}

InventoryStage& ShowWindow(Gallery& gallery) {
  InventoryStage& stage = MakeStage(gallery);
  stage.HireTeam(4);
  stage.FillBag();
  // Resolved only so that the service exists; the returned reference is not needed.
  stage.Get<Currencies::CurrenciesService>();
  stage.Get<Controllers::InventoryWindowController>().OpenInventoryWindow();
  return stage;
}

// Nothing is given and nobody is hired, which leaves the window with just the hero of a new
// profile.
void ShowEmptyWindow(Gallery& gallery) {
  gallery.Make<InventoryStage>(gallery).Get<Controllers::InventoryWindowController>().OpenInventoryWindow();
}

void ShowCards(Gallery& gallery) {
  InventoryStage& stage = ShowWindow(gallery);
  auto& items = stage.Get<PlayerInventoryService>().GridController().Items();
  // Finds the first weapon in the bag. Items without an equipment component are passed over.
  auto ring = std::ranges::find_if(items, [](const ItemInstance& item) {
    auto* equipment = item.GetComponent<Network::Shared::Configs::Items::Components::EquipmentComponent>();
    return equipment && equipment->Type == Network::Shared::Configs::Items::EquipmentType::Weapon;
  });
  // Raises the view's own event, so the cards open the same way as after a real long click. The
  // iterator is not checked: FillBag must have put a weapon into the bag.
  Scenes::FindFirst<Views::GridInventoryView>()->ItemLongClicked.Raise(*ring, {600, 600, 0});
}

void ShowShop(Gallery& gallery) {
  InventoryStage& stage = MakeStage(gallery);
  stage.FillBag();
  stage.Get<Currencies::CurrenciesService>();
  stage.Get<Controllers::BeltController>();
  std::vector<Views::GridInventoryView::SetupData> pages;
  for (const auto& page : *stage.Get<Backend::Shared::Services::Shop::ShopService>().GetUnitShopInventories("merchant"))
    pages.push_back({{page->SizeX(), page->SizeY()}, page.get(), stage.Get<ItemsService>()});
  gallery.Builder().ShowWindow<Views::ShopWindow>(
      "ShopWindow",
      {.Title = gallery.Say("unit.merchant"),
       .Hint = gallery.Say("shop.hint"),
       .OnClose = {},
       .Pages = pages,
       .Content = stage.Get<Controllers::InventoryContentController>().GetInventoryContentSetupData(),
       .ShopDataProvider = gallery.Make<UIBuilder::SampleTrader>(gallery)},
      1, {.Shows = {WidgetGroup::Currencies}});
}

void ShowShopAndEquipment(Gallery& gallery) {
  ShowShop(gallery);
  // Presses the button by its path within the window. Renaming or moving Panel/Worn in the prefab
  // breaks this sample.
  Scenes::FindFirst<Views::ShopWindow>()->GetTransform().Find("Panel/Worn")->GetObject().Get<Button>().Clicked.Raise();
}

/// A dragged item over a cell, as DragNDropController shows it.
void ShowDrag(Gallery& gallery, const char* color, CellInventoryPosition cell) {
  InventoryStage& stage = ShowWindow(gallery);
  auto& view = *Scenes::FindFirst<Views::GridInventoryView>();
  // Dragging a worn item leaves the bag's contents as they are.
  const ItemInstance& item = stage.Get<PlayerInventoryService>().EquipmentController().Items().front();
  Transform& canvas = CanvasBuilder::BuildDefaultCanvas(100).GetTransform();
  auto& highlight = Instantiate(
      gallery.Resources().NeedResource<DragNDrop::SlotHighlight>("Prefabs/UI/Widgets/SlotHighlight"), canvas);
  highlight.SetColor(ParseColor(color));
  // The view works out position and size from both cell and item, so the highlight fits the item's
  // shape.
  highlight.Place(view.GetHighlightPosition(cell, item), view.GetHighlightDeltaSize(cell, item));
  auto& tile = Instantiate(
      gallery.Resources().NeedResource<Views::InventoryItemDragWidget>("Prefabs/UI/Widgets/DragItemSlot"), canvas);
  tile.Setup(item, stage.Get<ItemsService>());
  // Follows Place because it reads the highlight's position. The offset keeps the tile from
  // covering the highlight exactly.
  tile.GetTransform().SetPosition(highlight.GetTransform().Position() + Vector3(20, 24, 0));
}

}  // namespace

void AddItemViews() {
  Gallery::Add("InventoryWindow", [](Gallery& gallery) { ShowWindow(gallery); });
  Gallery::Add("InventoryWindow.Empty", ShowEmptyWindow);
  Gallery::Add("InventoryWindow.Cards", ShowCards);
  // Colour and cell are fixed here, green for a drop that is taken and red for one that is
  // refused; no drop rule is consulted.
  Gallery::Add("InventoryWindow.Taken", [](Gallery& gallery) { ShowDrag(gallery, "#0c9515", {{9, 3}}); });
  Gallery::Add("InventoryWindow.Refused", [](Gallery& gallery) { ShowDrag(gallery, "#95150c", {{2, 1}}); });
  Gallery::Add("ShopWindow", ShowShop);
  Gallery::Add("ShopWindow.Worn", ShowShopAndEquipment);
  // Resolving the controller is enough to show the belt, without any window.
  Gallery::Add("Belt", [](Gallery& gallery) { MakeStage(gallery).Get<Controllers::BeltController>(); });
}

}  // namespace Features::Items
