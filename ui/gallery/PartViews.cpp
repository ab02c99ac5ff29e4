/*
 * Registers four gallery views, each of which fills one kind of interface part with sample data.
 * AddPartViews hands each Show function to the gallery with a name. A Show function gets the
 * gallery, makes a sheet with PutPanel or PutRow and fills it with prefabs through Put. The
 * loading screen differs: it comes up through its own static Show and needs no sheet.
 */
#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/ui/layout/LineLayout.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/dialogs/PurchaseButton.h"
#include "ui/gallery/SampleTrader.h"
#include "ui/items/InventoryItemWidget.h"

namespace Features::UIBuilder {

namespace {

using Items::Views::InventoryItemWidget;
using UIControls::MercenaryButtonWidget;
using UIControls::TabGroupWidget;
using UniversalAccept::PurchaseButton;

// T is the component by which the prefab is found and also what the caller gets back, so PutPanel
// can ask for the sheet's RectTransform and ShowTabs for the tab group.
template <class T>
T& Put(Gallery& gallery, const char* path, Transform& parent) {
  return Instantiate(gallery.Resources().NeedResource<T>(path), parent);
}

/// An empty sheet for parts that windows are made of.
Transform& PutPanel(Gallery& gallery) {
  // Sorting order 0, below the notifications' default canvas, which uses 100.
  Transform& canvas = CanvasBuilder::BuildDefaultCanvas(0).GetTransform();
  return Put<RectTransform>(gallery, "Prefabs/UI/Look/Panel", canvas).GetTransform();
}

Transform& PutRow(Gallery& gallery) {
  // The row is a child object of its own, so its layout arranges only what is put into it.
  auto& row = SceneObject::Make("Row", &PutPanel(gallery)).Add<RowLayout>();
  row.Spacing = 20;
  row.Align = Alignment::Center;
  return row.GetTransform();
}

void ShowTabs(Gallery& gallery) {
  Transform& panel = PutPanel(gallery);
  auto& tabs = Put<TabGroupWidget>(gallery, "Prefabs/UI/Look/Tabs", panel);
  for (const char* key : {"inventory.title", "mercenary.party", "mail.title"}) {
    auto& page = Put<TextLabel>(gallery, "Prefabs/UI/Look/Heading", panel);
    auto& button = Put<MercenaryButtonWidget>(gallery, "Prefabs/UI/Look/Tab", tabs.GetTransform());
    // Assignment runs from right to left: the tab's own label gets the text first, then the page's
    // heading. The tab prefab must have a label among its children.
    page.Text = button.GetObject().FindInChildren<TextLabel>()->Text = gallery.Say(key);
    // A tab takes a list of objects and its button; here the list has a single page.
    tabs.Tabs.push_back({{page.GetObject()}, button});
  }
  // Comes after the loop so that it works on all three tabs.
  tabs.RefreshSelection();
}

/// With a price and a word, with one that the player can't pay, and with a price alone.
void ShowPurchaseButtons(Gallery& gallery) {
  Transform& row = PutRow(gallery);
  // Returns the button so that a caller can still change it after Setup, as the second one does.
  auto add = [&](const PurchaseButton::SetupData& setupData) -> PurchaseButton& {
    auto& button = Put<PurchaseButton>(gallery, "Prefabs/UI/Look/PurchaseButton", row);
    button.Setup(setupData);
    return button;
  };
  auto* coins = gallery.Resources().LoadResource<Sprite>("Textures/Icons/Items/Coin");
  add({.OnClick = {}, .Currency = coins, .Price = "120", .PurchaseText = gallery.Say("shop.buy")});
  add({.OnClick = {}, .Currency = coins, .Price = "1.5K", .PurchaseText = gallery.Say("shop.buy")})
      .SetInteractable(false);
  // The fields left out, Currency and PurchaseText, keep their defaults.
  add({.OnClick = {}, .Price = "4.99 €"});
}

void ShowItems(Gallery& gallery) {
  Transform& row = PutRow(gallery);
  auto& trader = gallery.Make<SampleTrader>(gallery);
  // Counts of 1 hide the number on the tile, while 12 and 1500 show it.
  for (auto [itemTypeId, count] : {std::pair("plain_dagger", 1), std::pair("plain_sword", 1), std::pair("plain_axe", 1),
                                   std::pair("plain_staff", 1), std::pair("plain_bow", 1), std::pair("plain_shield", 1),
                                   std::pair("potion_health_small", 12), std::pair("coin", 1500)})
    Put<InventoryItemWidget>(gallery, "Prefabs/UI/Widgets/InventoryItem", row)
        .Setup(trader.Make(itemTypeId, count), trader);
}

void ShowLoadingScreen(Gallery& gallery) {
  using Core::LoadingScreenReferenceContainer;
  auto& screen = LoadingScreenReferenceContainer::Show(
      gallery.Resources().NeedResource<LoadingScreenReferenceContainer>("Prefabs/UI/Widgets/LoadingScreen"));
  screen.SetText("Loading...");
  screen.SetDebugText("version: 1.0 code: 1 user: 0123456789");
  screen.SetFill(0.6f);
}

}  // namespace

void AddPartViews() {
  Gallery::Add("Tabs", ShowTabs);
  Gallery::Add("PurchaseButton", ShowPurchaseButtons);
  Gallery::Add("InventoryItem", ShowItems);
  Gallery::Add("LoadingScreen", ShowLoadingScreen);
}

}  // namespace Features::UIBuilder
