#include "mercenaries/gallery/MercenaryViews.h"

#include "core/container/Service.h"
#include "core/pool/ComponentsPoolService.h"
#include "items/currencies/CurrenciesService.h"
#include "items/gallery/InventoryStage.h"
#include "mercenaries/hud/MercenaryHUDWidgetController.h"
#include "mercenaries/roster/MercenariesModel.h"
#include "mercenaries/summon/MercenarySummonWindowController.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"
#include "units/interaction/HeroFeatures.h"
#include "units/sound/SoundService.h"

namespace Features::Mercenaries {

using UIBuilder::Gallery;

namespace {

/// A player who has a team, some more in reserve, and something to pay with.
class MercenariesStage : public Items::InventoryStage {
public:
  MercenariesStage(Gallery& gallery, int members, bool isInTown) : InventoryStage(gallery) {
    Container& services = Services();
    services.RegisterInstance(gallery.Make<Camera::GameCameraStub>()).As<Camera::IGameCamera>();
    services.Register<ComponentsPoolService>();
    services.Register<Sounds::SoundService>();
    services.Register<Teams::TeamsService>();
    services.Register<Player::ProjectileBlockerService>();
    services.Register<Player::ProjectilesController>();
    services.Register<Player::Skills::DamageProcessors::DamageProcessService>();
    services.Register<Player::AttackController>();
    services.Register<Player::Skills::SkillControllerFactory>();
    services.Register<Player::Skills::SkillsService>();
    services.RegisterInstance(Core::MercenaryFormationParameters{isInTown});
    services.Register<MercenaryService>();
    services.Register<FractionService>().As<IReadOnlyFractionsModel>();
    services.Register<MercenariesModel, IReadOnlyMercenariesModel>();
    services.Register<MercenaryFormationWindowController>();
    services.Register<MercenaryHUDWidgetController>();
    services.Register<Notifications::NotificationsService>();
    services.Register<MercenarySummonWindowController>();
    services.Register<MercenaryUpgradeWindowController>();
    Give("coin", 5200);
    Give("mercenaryPart", 36);
    HireTeam(members);
    auto& mercenaries = Get<MercenariesService>();
    if (members)
      for (const auto& config : Get<MercenariesConfig>().Data) mercenaries.AddMercenary(config.Id, nullptr);
  }
};

MercenariesStage& ShowFormation(Gallery& gallery, int members, bool isInTown) {
  auto& stage = gallery.Make<MercenariesStage>(gallery, members, isInTown);
  stage.Get<Currencies::CurrenciesService>();
  stage.Get<MercenaryFormationWindowController>().ShowWindow();
  return stage;
}

void ShowStone(Gallery& gallery, const char* tab) {
  auto& stage = gallery.Make<MercenariesStage>(gallery, 3, true);
  stage.Get<Currencies::CurrenciesService>();
  stage.Get<MercenaryUpgradeWindowController>().ShowWindow([] {});
  auto& tabs = Scenes::FindFirst<UIControls::TabGroupWidget>()->GetTransform();
  tabs.Find(tab)->GetObject().Get<UIControls::MercenaryButtonWidget>().Button().Clicked.Raise();
}

}  // namespace

void AddMercenaryViews() {
  Gallery::Add("MercenariesUpgradeWindow", [](Gallery& gallery) { ShowStone(gallery, "Tabs/UpgradeTab"); });
  Gallery::Add("MercenariesUpgradeWindow.Revive", [](Gallery& gallery) { ShowStone(gallery, "Tabs/ReviveTab"); });
  Gallery::Add("MercenariesUpgradeWindow.Sacrifice", [](Gallery& gallery) { ShowStone(gallery, "Tabs/SacrificeTab"); });
  Gallery::Add("MercenariesSummonWindow", [](Gallery& gallery) {
    auto& stage = gallery.Make<MercenariesStage>(gallery, 1, true);
    stage.Give("commonCrystal", 4);
    stage.Get<Currencies::CurrenciesService>();
    stage.Get<MercenarySummonWindowController>().ShowWindow([] {});
  });
  Gallery::Add("MercenariesSummonWindow.Answered", [](Gallery& gallery) {
    auto& stage = gallery.Make<MercenariesStage>(gallery, 1, true);
    stage.Give("commonCrystal", 4);
    stage.Get<Currencies::CurrenciesService>();
    stage.Get<MercenarySummonWindowController>().ShowWindow([] {});
    Scenes::FindFirst<MercenarySummonWindow>()->SummonClicked.Raise("commonCrystal");
  });
  Gallery::Add("MercenariesFormationWindow", [](Gallery& gallery) { ShowFormation(gallery, 4, true); });
  Gallery::Add("MercenariesFormationWindow.Dungeon", [](Gallery& gallery) { ShowFormation(gallery, 2, false); });
  Gallery::Add("MercenariesFormationWindow.Fractions", [](Gallery& gallery) {
    ShowFormation(gallery, 4, true);
    Scenes::FindFirst<MercenaryFractionsWidget>()->GetObject().Get<UIControls::AdvancedButton>().PointerDown.Raise();
  });
  Gallery::Add("BuySlotWindow", [](Gallery& gallery) {
    gallery.Builder().ShowWindow<BuySlotWindow>(
        "BuySlotWindow", {.Title = gallery.Say("mercenary.slotTitle"),
                          .PriceIcon = gallery.Resources().LoadResource<Sprite>("Textures/Icons/Items#Coin"),
                          .PriceCount = 1200,
                          .OnBuy = {},
                          .OnClose = {}});
  });
  Gallery::Add("MercenaryHUD", [](Gallery& gallery) {
    auto& stage = gallery.Make<MercenariesStage>(gallery, 2, true);
    UIControls::TipWidget& tip = stage.Get<MercenaryHUDWidgetController>().Widget().TipWidget();
    tip.Text().Text = gallery.Say("mercenary.slotTip");
    tip.GetObject().SetActive(true);
  });
}

}  // namespace Features::Mercenaries
