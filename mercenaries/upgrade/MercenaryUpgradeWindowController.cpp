#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Completion.h"
#include "shared/data/Operations.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Mercenaries {

using namespace Backend::Shared::Operations;
using UIBuilder::WidgetGroup;

MercenaryUpgradeWindowController::MercenaryUpgradeWindowController(
    Player::HeroFeatures& heroFeatures, UIBuilder::UIBuilderService& uiBuilderService,
    Network::IBackendService& backendService, const IReadOnlyMercenariesModel& mercenariesModel,
    const MercenaryService& mercenaryService, const MercenariesConfig& mercenariesConfig,
    const Items::ItemsService& itemsService, const LocalizationService& localizationService,
    Notifications::NotificationsService& notificationsService)
    : _uiBuilderService(uiBuilderService),
      _backendService(backendService),
      _mercenariesModel(mercenariesModel),
      _mercenaryService(mercenaryService),
      _mercenariesConfig(mercenariesConfig),
      _itemsService(itemsService),
      _localizationService(localizationService),
      _notificationsService(notificationsService) {
  heroFeatures.Add(Player::HeroFeatures::WithObject::MercenaryUpgrade, [this](const Text& id) { return Open(id); });
}

Task<bool> MercenaryUpgradeWindowController::Open(Text interactableId) {
  if (interactableId != _mercenariesConfig.SacrificeStoneInteractableId) co_return false;
  Completion closed;
  ShowWindow([&closed] { closed.Complete(); });
  AtEnd hide([this] {
    if (_window) _uiBuilderService.HideWindow(*_window);
  });
  co_await closed.Wait();
  co_return true;
}

void MercenaryUpgradeWindowController::ShowWindow(std::function<void()> onClosed) {
  const MercenariesConfig& config = _mercenariesConfig;
  auto close = [this, onClosed = std::move(onClosed)] {
    _uiBuilderService.HideWindow(*_window);
    onClosed();
  };
  auto build = [this](const Text& id) { return _mercenaryService.BuildMercenaryPreview(id); };
  _window = _uiBuilderService.ShowWindow<MercenaryUpgradeWindow>(
      "MercenariesUpgradeWindow",
      {.Model = _mercenariesModel,
       .Title = Say(config.UpgradeWindowTitleLocalizationKey),
       .Upgrade = Say(config.UpgradeLocalizationKey),
       .Revive = Say(config.ReviveLocalizationKey),
       .Sacrifice = Say(config.SacrificeLocalizationKey),
       .Compensation = Say(config.CompensationLocalizationKey),
       .OnClose = close,
       .Grid = {.Model = _mercenariesModel,
                .ItemsService = _itemsService,
                .AllRarities = Say(config.AllRaritiesLocalizationKey),
                .ShowTeamMercenaries = true},
       .Stats = {.SelectMercenary = Say(config.SelectMercenaryLocalizationKey),
                 .LevelShort = Say(config.LevelShortLocalizationKey),
                 .ShowNextStats = true},
       .Preview = {"SacrificePreview", build}},
      1,
      {.FullScreen = true,
       .Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries},
       .Shows = {WidgetGroup::Currencies},
       .Reports = Core::WindowType::MercenariesUpgrade});
  _window->UpgradeClicked.Subscribe(_subscriptions, [this](const Text& id) {
    auto mercenary = _mercenariesModel.TryGet(id);
    int32_t before = mercenary->Level.Value();
    _backendService.ProcessSharedOperation(UpgradeMercenaryOperation{id});
    if (mercenary->Level.Value() > before) Sounds::PlayInterfaceSound("Sounds/Buff");
  });
  _window->ReviveClicked.Subscribe(
      _subscriptions, [this](const Text& id) { _backendService.ProcessSharedOperation(ReviveMercenaryOperation{id}); });
  _window->SacrificeClicked.Subscribe(_subscriptions, this, &MercenaryUpgradeWindowController::Sacrifice);
}

/// The rules refuse it when what he would leave behind finds no room. Behind a whole slide that needs a word.
void MercenaryUpgradeWindowController::Sacrifice(const Text& mercenaryId) {
  _backendService.ProcessSharedOperation(SellMercenaryOperation{mercenaryId});
  if (_mercenariesModel.TryGet(mercenaryId)) _notificationsService.ShowNotification("inventory.full");
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryUpgradeWindowController>;
