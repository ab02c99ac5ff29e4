/*
 * Opens the upgrade window for one interactable and turns its events into operations. The
 * constructor registers Open with the hero's features; Open turns other ids down and otherwise
 * waits for ShowWindow. That coroutine fills in the setup data, shows the window, connects the
 * events and suspends until it is closed. Its guards and subscriptions are locals, so they last
 * just as long as the wait.
 */
#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"

#include "core/container/Service.h"
#include "shared/data/Operations.h"
#include "ui/builder/WindowGuard.h"
#include "ui/notifications/NotificationsGuard.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Mercenaries {

using namespace Backend::Shared::Operations;

MercenaryUpgradeWindowController::MercenaryUpgradeWindowController(
    Player::HeroFeatures& heroFeatures, const MercenaryWindowKit& kit,
    Notifications::NotificationsService& notificationsService)
    : _kit(kit), _notificationsService(notificationsService) {
  // The handler captures this, so the controller must live as long as the features may call it.
  heroFeatures.Add(Player::HeroFeatures::WithObject::MercenaryUpgrade, [this](const Text& id) { return Open(id); });
}

// Takes the id by value, because a reference could dangle once the coroutine is suspended. The
// result is false at once for another interactable, and true only after the window has closed.
Task<bool> MercenaryUpgradeWindowController::Open(Text interactableId) {
  if (interactableId != _kit.Config.SacrificeStoneInteractableId) co_return false;
  co_await ShowWindow();
  co_return true;
}

Task<> MercenaryUpgradeWindowController::ShowWindow() {
  const MercenariesConfig& config = _kit.Config;
  // Declared first and so destroyed last: the click subscriptions and the notifications guard are
  // gone before this guard ends.
  UIBuilder::WindowGuard guard(_kit.Builder);
  MercenaryUpgradeWindow::SetupData setupData{.Model = _kit.Model,
                                              .Title = _kit.Say(config.UpgradeWindowTitleLocalizationKey),
                                              .Upgrade = _kit.Say(config.UpgradeLocalizationKey),
                                              .Revive = _kit.Say(config.ReviveLocalizationKey),
                                              .Sacrifice = _kit.Say(config.SacrificeLocalizationKey),
                                              .Compensation = _kit.Say(config.CompensationLocalizationKey),
                                              .OnClose = guard.CloseCallback(),
                                              .Grid = _kit.Grid(),
                                              .Stats = _kit.Stats(),
                                              .Preview = {"SacrificePreview", _kit.Figures()}};
  // The kit's grid and stats are adjusted for this window before it is shown.
  setupData.Grid.ShowTeamMercenaries = true;
  setupData.Stats.ShowNextStats = true;
  auto& window = guard.Show<MercenaryUpgradeWindow>("MercenariesUpgradeWindow", setupData, 1,
                                                    MercenaryWindowKit::Options(Core::WindowType::MercenariesUpgrade));
  Notifications::NotificationsGuard notifications(_notificationsService, window.NotificationsContainer());
  Subscriptions clicks;
  window.UpgradeClicked.Subscribe(clicks, this, &MercenaryUpgradeWindowController::Upgrade);
  window.ReviveClicked.Subscribe(clicks, [this](const Text& id) { _kit.Request(ReviveMercenaryOperation{id}); });
  window.SacrificeClicked.Subscribe(clicks, this, &MercenaryUpgradeWindowController::Sacrifice);
  co_await guard.WaitForClose();
}

// The id must be known to the model, since the mercenary found is used without a check.
void MercenaryUpgradeWindowController::Upgrade(const Text& mercenaryId) {
  auto mercenary = _kit.Model.TryGet(mercenaryId);
  int32_t before = mercenary->Level.Value();
  _kit.Request(UpgradeMercenaryOperation{mercenaryId});
  // Compared right after the request: going from level 4 to 5 plays the sound, and a request that
  // leaves the level at 4 stays silent.
  if (mercenary->Level.Value() > before) Sounds::PlayInterfaceSound("Sounds/Buff");
}

void MercenaryUpgradeWindowController::Sacrifice(const Text& mercenaryId) {
  // A sacrifice is sent as a sale; there is no operation of its own name here.
  _kit.Request(SellMercenaryOperation{mercenaryId});
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryUpgradeWindowController>;
