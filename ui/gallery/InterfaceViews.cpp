/*
 * Shows windows and widgets filled with sample data, each as a view of its own. AddInterfaceViews
 * registers a function for each view; when run, it receives a Gallery and takes the builder, texts
 * and configurations from it. Services are made through the gallery, which keeps them as long as
 * the view, so the functions here can return references to them. Texts are looked up by key
 * through the gallery, so the same function serves both languages.
 */
#include "engine/scene/Scenes.h"
#include "ui/dialogs/AcceptWindow.h"
#include "ui/dialogs/BetaEndWindow.h"
#include "ui/dialogs/BuyWindow.h"
#include "ui/dialogs/DialogWidgetReferenceContainer.h"
#include "ui/gallery/SampleTrader.h"
#include "ui/notifications/DemoLevelUpWidget.h"
#include "ui/notifications/NotificationsService.h"
#include "ui/settings/SettingsService.h"
#include "ui/tutorial/TutorialService.h"

namespace Features::UIBuilder {

using UniversalAccept::AcceptWindow;
using UniversalAccept::BuyWindow;

namespace {

// Opens the trade window for one stack of items. isSale chooses the texts and, through
// SellVariant, whether the window asks for the sell price or the buy price.
void ShowTrade(Gallery& gallery, const char* itemTypeId, int count, bool isSale) {
  // The setup data only refers to its providers, so the trader is kept by the gallery and not as a
  // local. It makes the item and serves as both providers.
  auto& trader = gallery.Make<SampleTrader>(gallery);
  gallery.Builder().ShowModalWindow<BuyWindow>("BuySellWindow",
                                               {.Title = gallery.Say(isSale ? "shop.sellTitle" : "shop.buyTitle"),
                                                .ActionText = gallery.Say(isSale ? "shop.sell" : "shop.buy"),
                                                .Item = trader.Make(itemTypeId, count),
                                                .ItemDataProvider = trader,
                                                .ShopDataProvider = trader,
                                                .SellVariant = isSale});
}

// Covers the green glow and the second button, which ShowWarning does not show.
void ShowQuestion(Gallery& gallery) {
  gallery.Builder().ShowModalWindow<AcceptWindow>("AcceptWindow", {.Style = AcceptWindow::Style::Positive,
                                                                   .Layout = AcceptWindow::Layout::AcceptCancel,
                                                                   .Title = gallery.Say("mercenary.slotTitle"),
                                                                   .Description = gallery.Say("mercenary.slotTip"),
                                                                   .Accept = gallery.Say("shop.buy"),
                                                                   .Cancel = gallery.Say("dialog.close")});
}

// Style and layout keep their defaults, Warning and Accept, which give a red glow and no cancel
// button.
void ShowWarning(Gallery& gallery) {
  gallery.Builder().ShowModalWindow<AcceptWindow>("AcceptWindow", {.Title = gallery.Say("saving.damaged"),
                                                                   .Description = gallery.Say("saving.olderProfile"),
                                                                   .Accept = gallery.Say("dialog.close")});
}

// Each call makes a new service, and the gallery owns it, so callers may keep the reference as
// long as the view.
Tutorial::TutorialService& MakeTutorial(Gallery& gallery) {
  return gallery.Make<Tutorial::TutorialService>(
      gallery.Builder(), gallery.Config<Tutorial::TutorialService::TutorialConfig>("TutorialConfig"), gallery.Texts());
}

void ShowTutorialButton(Gallery& gallery) {
  UIControls::TipWidget& tip = MakeTutorial(gallery).Widget().TipWidget();
  tip.Text().Text = gallery.Say("tutorial.tip");
  // The tip becomes visible only by switching its object on.
  tip.GetObject().SetActive(true);
}

/// Opens the tutorial at a page, counted from 0.
void ShowTutorial(Gallery& gallery, int page) {
  MakeTutorial(gallery).OpenTutorialWindow();
  // The pages are turned by raising the click of the button at "Panel/Right", so that path must
  // match the window's objects. Page 2 takes two clicks and shows the third page; page 0 takes
  // none.
  Transform& window = Scenes::FindFirst<Tutorial::TutorialWindow>()->GetTransform();
  while (page-- > 0) window.Find("Panel/Right")->GetObject().Get<Button>().Clicked.Raise();
}

// Making the service is all that the SettingsButton view needs; the SettingsWindow view also opens
// the window.
Settings::SettingsService& MakeSettings(Gallery& gallery) {
  auto& graphicsService = gallery.Make<Rendering::GraphicsService>(gallery.World());
  Rendering::ApplyLevel(Rendering::GraphicsLevel::High);  // whatever is chosen on this machine
  return gallery.Make<Settings::SettingsService>(
      gallery.Builder(), graphicsService, gallery.Config<Settings::SettingsService::SettingsConfig>("SettingsConfig"),
      gallery.Texts());
}

void ShowDialog(Gallery& gallery) {
  auto& window = gallery.Builder().ShowWindow<Dialogs::DialogWidgetReferenceContainer>("Dialog", {});
  window.Title().Text = gallery.Say("unit.elder");
  window.Skip().Text = gallery.Say("dialog.close");
  // Speak replaces the Skip label with this one after the first phrase has scrolled in; as both
  // have the same text, the button reads the same throughout.
  window.Close().Text = gallery.Say("dialog.close");
  // Speak runs over many frames, so it is handed to the window's tasks and not awaited here. The
  // phrase moves at 500 units per second and is held for 2 seconds.
  window.TasksWhileAlive().Run(window.Speak({gallery.Say("dialog.elder1")}, 500, 2));
}

// Three notifications are requested in one call, so the view shows how the service presents
// several together.
void ShowNotifications(Gallery& gallery) {
  auto& notifications = gallery.Make<Notifications::NotificationsService>(gallery.Texts(), gallery.Resources());
  for (const char* key : {"tutorial.fight", "tutorial.company.text", "tutorial.move"})
    notifications.ShowNotification(key);
}

// OnClose is empty and nothing subscribes to OnAction, unlike in BetaEndService, where both hide
// the window.
void ShowEnd(Gallery& gallery) {
  gallery.Builder().ShowModalWindow<Beta::BetaEndWindow>("BetaEndWindow", {.Title = gallery.Say("end.title"),
                                                                           .Description = gallery.Say("end.text"),
                                                                           .ButtonText = gallery.Say("end.action"),
                                                                           .OnClose = {}});
}

void ShowLevelUp(Gallery& gallery) {
  gallery.Builder()
      .BuildWidget<Level::DemoLevelUpWidget>("DemoLevelUpWidget", WidgetGroup::HUD, 3)
      .Schedule(gallery.Say("hud.newLevel"), "12");
}

}  // namespace

// Each name registered here yields two views, as Gallery::Add also registers a Russian one. A
// suffix after a dot tells apart the views of one window.
void AddInterfaceViews() {
  Gallery::Add("AcceptWindow", ShowQuestion);
  Gallery::Add("AcceptWindow.Warning", ShowWarning);
  Gallery::Add("BuyWindow", [](Gallery& gallery) { ShowTrade(gallery, "plain_staff", 1, false); });
  Gallery::Add("BuyWindow.Sell", [](Gallery& gallery) { ShowTrade(gallery, "potion_health_small", 12, true); });
  Gallery::Add("TutorialButton", ShowTutorialButton);
  // Pages count from 0 in the code but from 1 in the names: page 0 becomes "TutorialWindow.1" and
  // page 4 "TutorialWindow.5". The page is captured by copy because the loop variable changes and
  // ends before the view is built.
  for (int page = 0; page < 5; page++)
    Gallery::Add(fmt::format("TutorialWindow.{}", page + 1), [page](Gallery& gallery) { ShowTutorial(gallery, page); });
  Gallery::Add("SettingsButton", [](Gallery& gallery) { MakeSettings(gallery); });
  Gallery::Add("SettingsWindow", [](Gallery& gallery) { MakeSettings(gallery).OpenWindow(); });
  Gallery::Add("Dialog", ShowDialog);
  Gallery::Add("Notifications", ShowNotifications);
  Gallery::Add("BetaEndWindow", ShowEnd);
  Gallery::Add("DemoLevelUp", ShowLevelUp);
}

}  // namespace Features::UIBuilder
