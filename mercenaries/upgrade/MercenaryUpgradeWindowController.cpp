#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Completion.h"
#include "shared/data/Operations.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Mercenaries {

using namespace Backend::Shared::Operations;

MercenaryUpgradeWindowController::MercenaryUpgradeWindowController(
    Player::HeroFeatures& heroFeatures, const MercenaryWindowKit& kit,
    Notifications::NotificationsService& notificationsService)
    : _kit(kit), _notificationsService(notificationsService) {
  heroFeatures.Add(Player::HeroFeatures::WithObject::MercenaryUpgrade, [this](const Text& id) { return Open(id); });
}

Task<bool> MercenaryUpgradeWindowController::Open(Text interactableId) {
  if (interactableId != _kit.Config.SacrificeStoneInteractableId) co_return false;
  Completion closed;
  ShowWindow([&closed] { closed.Complete(); });
  AtEnd hide([this] { Hide(); });
  co_await closed.Wait();
  co_return true;
}

void MercenaryUpgradeWindowController::ShowWindow(std::function<void()> onClosed) {
  const MercenariesConfig& config = _kit.Config;
  auto close = [this, onClosed = std::move(onClosed)] {
    Hide();
    onClosed();
  };
  MercenaryUpgradeWindow::SetupData setupData{.Model = _kit.Model,
                                              .Title = _kit.Say(config.UpgradeWindowTitleLocalizationKey),
                                              .Upgrade = _kit.Say(config.UpgradeLocalizationKey),
                                              .Revive = _kit.Say(config.ReviveLocalizationKey),
                                              .Sacrifice = _kit.Say(config.SacrificeLocalizationKey),
                                              .Compensation = _kit.Say(config.CompensationLocalizationKey),
                                              .OnClose = close,
                                              .Grid = _kit.Grid(),
                                              .Stats = _kit.Stats(),
                                              .Preview = {"SacrificePreview", _kit.Figures()}};
  setupData.Grid.ShowTeamMercenaries = true;
  setupData.Stats.ShowNextStats = true;
  auto& window =
      _kit.Show<MercenaryUpgradeWindow>(setupData, "MercenariesUpgradeWindow", 1, Core::WindowType::MercenariesUpgrade);
  _window = window;
  _notificationsService.RegisterNotificationContainer(window.NotificationsContainer());
  window.UpgradeClicked.Subscribe(_subscriptions, this, &MercenaryUpgradeWindowController::Upgrade);
  window.ReviveClicked.Subscribe(_subscriptions,
                                 [this](const Text& id) { _kit.Request(ReviveMercenaryOperation{id}); });
  window.SacrificeClicked.Subscribe(_subscriptions, this, &MercenaryUpgradeWindowController::Sacrifice);
}

void MercenaryUpgradeWindowController::Hide() {
  if (_window) _notificationsService.UnregisterNotificationContainer(_window->NotificationsContainer());
  _kit.Hide(_window);
}

void MercenaryUpgradeWindowController::Upgrade(const Text& mercenaryId) {
  auto mercenary = _kit.Model.TryGet(mercenaryId);
  int32_t before = mercenary->Level.Value();
  _kit.Request(UpgradeMercenaryOperation{mercenaryId});
  if (mercenary->Level.Value() > before) Sounds::PlayInterfaceSound("Sounds/Buff");
}

void MercenaryUpgradeWindowController::Sacrifice(const Text& mercenaryId) {
  _kit.Request(SellMercenaryOperation{mercenaryId});
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryUpgradeWindowController>;
