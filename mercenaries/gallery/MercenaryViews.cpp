/*
 * Registers named gallery views, each a function that brings one window or widget into a given
 * state. Except for the window that sells a slot, the views build a MercenariesStage, take a
 * controller from it and let that show the real window. Variants such as a chosen tab or an open
 * tooltip are reached by raising the same events that a player's input would, on widgets found in
 * the scene. So the window has to be shown before its widgets are looked up.
 */
#include "mercenaries/gallery/MercenaryViews.h"

#include "mercenaries/formation/MercenaryFormationWindowController.h"
#include "mercenaries/gallery/MercenariesStage.h"
#include "mercenaries/hud/MercenaryHUDWidgetController.h"
#include "mercenaries/summon/MercenarySummonWindowController.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"
#include "shared/data/Operations.h"

namespace Features::Mercenaries {

using UIBuilder::Gallery;
using Units::RuntimeStatId;

namespace {

/// A full team that has a member of every fraction.
void ShowFormation(Gallery& gallery) {
  // The stage hires four, then slots 0, 2 and 3 get chosen types, while slot 1 keeps its hired
  // member.
  auto& stage = gallery.Make<MercenariesStage>(gallery, 4);
  stage.PutIntoTeam("ferry_guard", 0);
  stage.PutIntoTeam("frost_sister", 2);
  stage.PutIntoTeam("cutpurse", 3);
  stage.Get<MercenaryFormationWindowController>().ShowWindow();
}

void ShowPortal(Gallery& gallery) {
  auto& stage = gallery.Make<MercenariesStage>(gallery, 1);
  gallery.World().TasksWhileAlive().Run(stage.Get<MercenarySummonWindowController>().ShowWindow());
}

// Opens the upgrade window and presses one of its tabs, given as a path below the tab group.
// Returns the stage so that a view can go on from there.
MercenariesStage& ShowStone(Gallery& gallery, const char* tab) {
  auto& stage = gallery.Make<MercenariesStage>(gallery, 3);
  // The next line searches the scene at once, so the task must have built the window by the time
  // Run returns.
  gallery.World().TasksWhileAlive().Run(stage.Get<MercenaryUpgradeWindowController>().ShowWindow());
  auto& tabs = Scenes::FindFirst<UIControls::TabGroupWidget>()->GetTransform();
  tabs.Find(tab)->GetObject().Get<UIControls::MercenaryButtonWidget>().Button().Clicked.Raise();
  return stage;
}

/// Two members, one hurt and one dead, a free slot and one that can be bought.
void ShowStrip(Gallery& gallery) {
  auto& stage = gallery.Make<MercenariesStage>(gallery, 2);
  // Replaces the four slots that the stage has set up. The strip has four places: 0 and 1 show the
  // members, 2 is free, and 3 is locked because it is not below the slot count of 3.
  stage.SetPlaces(3);
  const auto team = stage.Get<MercenariesService>().Team();
  auto& units = stage.Get<Units::UnitsService>();
  units.GetRuntimeStats(team[0].Id)[RuntimeStatId::Health].Set(60);
  units.GetRuntimeStats(team[1].Id)[RuntimeStatId::Health].Set(0);
  // The death is also reported as an operation, since the portrait's dead mark follows the model's
  // Dead value and not the health set above.
  stage.Get<Network::IBackendService>().ProcessSharedOperation(
      Backend::Shared::Operations::MercenaryDiedOperation{team[1].Id});
  UIControls::TipWidget& tip = stage.Get<MercenaryHUDWidgetController>().Widget().TipWidget();
  tip.Text().Text = gallery.Say("mercenary.slotTip");
  tip.GetObject().SetActive(true);
}

}  // namespace

void AddMercenaryViews() {
  Gallery::Add("MercenariesUpgradeWindow", [](Gallery& gallery) { ShowStone(gallery, "Tabs/UpgradeTab"); });
  Gallery::Add("MercenariesUpgradeWindow.Ability", [](Gallery& gallery) {
    const auto& reserve = ShowStone(gallery, "Tabs/UpgradeTab").Get<IReadOnlyMercenariesModel>().Reserve();
    // The view relies on the reserve holding a mercenary with a skill, as the result is used
    // directly below.
    auto skilled = std::ranges::find_if(reserve, [](const auto& mercenary) { return bool(mercenary->Skill); });
    // The selection comes before the click, so that the ability button is pressed for this
    // mercenary.
    Scenes::FindFirst<MercenaryGridWidget>()->Selected.Raise((*skilled)->Id);
    auto& stats = Scenes::FindFirst<MercenaryStatsWidget>()->GetTransform();
    stats.Find("Content/Ability")->GetObject().Get<UIControls::AdvancedButton>().Clicked.Raise();
  });
  Gallery::Add("MercenariesUpgradeWindow.Revive", [](Gallery& gallery) { ShowStone(gallery, "Tabs/ReviveTab"); });
  Gallery::Add("MercenariesUpgradeWindow.Sacrifice", [](Gallery& gallery) { ShowStone(gallery, "Tabs/SacrificeTab"); });
  Gallery::Add("MercenariesSummonWindow", ShowPortal);
  Gallery::Add("MercenariesSummonWindow.Answered", [](Gallery& gallery) {
    ShowPortal(gallery);
    // Pays with a crystal type that the stage has put into the inventory.
    Scenes::FindFirst<MercenarySummonWindow>()->SummonClicked.Raise("commonCrystal");
  });
  Gallery::Add("MercenariesFormationWindow", ShowFormation);
  Gallery::Add("MercenariesFormationWindow.Dungeon", [](Gallery& gallery) {
    gallery.Make<MercenariesStage>(gallery, 2, false).Get<MercenaryFormationWindowController>().ShowWindow();
  });
  Gallery::Add("MercenariesFormationWindow.Fractions", [](Gallery& gallery) {
    ShowFormation(gallery);
    // The press is never followed by a release, which keeps the tooltip open.
    Scenes::FindFirst<MercenaryFractionsWidget>()->GetObject().Get<UIControls::AdvancedButton>().PointerDown.Raise();
  });
  Gallery::Add("BuySlotWindow", [](Gallery& gallery) {
    // This window gets all it shows from the data passed in, so no stage is needed. The price is
    // only for display, and the empty callbacks leave its buttons without effect.
    gallery.Builder().ShowWindow<BuySlotWindow>(
        "BuySlotWindow", {.Title = gallery.Say("mercenary.slotTitle"),
                          .PriceIcon = gallery.Resources().LoadResource<Sprite>("Textures/Icons/Items#Coin"),
                          .PriceCount = 1200,
                          .OnBuy = {},
                          .OnClose = {}});
  });
  Gallery::Add("MercenaryHUD", ShowStrip);
}

}  // namespace Features::Mercenaries
