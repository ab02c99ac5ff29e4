/*
 * Builds the formation window's data from the configuration, the models and the services, then
 * listens to the window's two events. A drop reaches OnDragComplete, which chooses between placing
 * and removing a mercenary. The button for another slot reaches ShowBuySlotWindow, which shows the
 * price in a modal window before anything is bought. Both end in an operation passed to
 * _kit.Request; the model is only read here.
 */
#include "mercenaries/formation/MercenaryFormationWindowController.h"

#include "core/container/Service.h"
#include "shared/data/Operations.h"
#include "shared/rules/Lookup.h"

namespace Features::Mercenaries {

using namespace Backend::Shared::Operations;
using Core::WindowType;
using Network::Shared::Configs::Mercenaries::SlotBuffs;

MercenaryFormationWindowController::MercenaryFormationWindowController(
    const MercenaryWindowKit& kit, UIBuilder::UIBuilderService& uiBuilderService,
    const IReadOnlyFractionsModel& fractionsModel, const Player::HeroUnitSelectionService& heroUnitSelectionService,
    const Units::UnitLooksService& unitLooksService, PlayerInventoryService& playerInventoryService,
    const Core::MercenaryFormationParameters& parameters, const Units::StatsService& statsService)
    : _kit(kit),
      _uiBuilderService(uiBuilderService),
      _fractionsModel(fractionsModel),
      _heroUnitSelectionService(heroUnitSelectionService),
      _unitLooksService(unitLooksService),
      _playerInventoryService(playerInventoryService),
      _parameters(parameters),
      _statsService(statsService) {}

void MercenaryFormationWindowController::ShowWindow() {
  const MercenariesConfig& config = _kit.Config;
  // Reads the selected hero and his equipment at each call, so a later call gets the state of that
  // moment and not that of the window's opening.
  auto buildHero = [this] {
    return _unitLooksService.BuildPreviewModel(_heroUnitSelectionService.SelectedHeroId(),
                                               _playerInventoryService.EquipmentController().Items());
  };
  MercenaryFormationWindow::SetupData setupData{.Model = _kit.Model,
                                                .Fractions = _fractionsModel,
                                                .Title = _kit.Say(config.FormationWindowTitleLocalizationKey),
                                                .Party = _kit.Say(config.PartyLocalizationKey),
                                                .Close = [this] { _uiBuilderService.HideWindow(*_window); },
                                                .Grid = _kit.Grid(),
                                                .Stats = _kit.Stats(),
                                                .Formation = {_kit.Model, _kit.Figures(), buildHero, DescribePlaces()}};
  // Must be set before ShowWindow receives setupData.
  if (!_parameters.PartyChangeEnabled)
    setupData.Grid.DisabledTip = _kit.Say(config.PartyChangeDisabledInDungeonLocalizationKey);
  auto& window = _uiBuilderService.ShowWindow<MercenaryFormationWindow>(
      "MercenariesFormationWindow", setupData, 0, MercenaryWindowKit::Options(WindowType::MercenariesFormation));
  // The Close callback was made before the window existed; it reads this handle only when it runs.
  _window = window;
  window.AddSlotClicked.Subscribe(_subscriptions, this, &MercenaryFormationWindowController::ShowBuySlotWindow);
  window.MercenaryDragComplete.Subscribe(_subscriptions, this, &MercenaryFormationWindowController::OnDragComplete);
}

/// The text of each slot's first bonus.
std::vector<std::string> MercenaryFormationWindowController::DescribePlaces() const {
  // A slot without configured buffs keeps its empty text, so the indices still match the slots.
  std::vector<std::string> texts(MercenariesService::PlacesCount);
  for (int32_t i = 0; i < MercenariesService::PlacesCount; i++) {
    // Looked up by SlotIndex, so the entries of the configuration may come in any order.
    const auto* place = Backend::Shared::Services::Find(_kit.Config.SlotsBuffs, &SlotBuffs::SlotIndex, i);
    if (!place || place->Buffs.empty()) continue;
    const auto& buff = place->Buffs.front();
    // A formatted value of "5%" and a stat named "Armor" give "+5% Armor".
    texts[size_t(i)] =
        fmt::format("+{} {}", _statsService.GetBuffStatFormattedValue(buff.StatId, buff.Amount, buff.Type),
                    _statsService.GetStatName(buff.StatId));
  }
  return texts;
}

// With party changes enabled, a drop on a slot places the mercenary and a drop elsewhere removes a
// member. With them disabled, a member can still be dropped on a slot, but dropping him elsewhere
// does nothing, and a mercenary from the reserve is ignored.
void MercenaryFormationWindowController::OnDragComplete(const Text& mercenaryId,
                                                        const std::optional<int32_t>& slotIndex) {
  auto mercenary = _kit.Model.TryGet(mercenaryId);
  if (!mercenary) return;
  bool isMember = mercenary->SlotIndex.Value().has_value();
  if (!_parameters.PartyChangeEnabled && !isMember) return;  // outside the town members only change slots
  // The same operation serves a newcomer and a member who changes slots.
  if (slotIndex)
    _kit.Request(AddMercenaryToTeamOperation{mercenaryId, *slotIndex});
  else if (isMember && _parameters.PartyChangeEnabled)
    _kit.Request(RemoveMercenaryFromTeamOperation{mercenaryId});
}

void MercenaryFormationWindowController::ShowBuySlotWindow() {
  const auto price = MercenaryPrices(_kit.Config).NextSlot(_kit.Model.SlotsCount().Value());
  // Without a price for the next slot there is nothing to offer, so no window opens.
  if (!price) return;
  // Reads _slotWindow when called, by which time ShowModalWindow has returned and the handle is
  // set.
  auto close = [this] { _uiBuilderService.HideModalWindow(*_slotWindow); };
  _slotWindow = _uiBuilderService.ShowModalWindow<BuySlotWindow>(
      "BuySlotWindow",
      {.Title = _kit.Say(_kit.Config.BuySlotWindowTitleLocalizationKey),
       .PriceIcon = _kit.ItemsService.GetItemIcon(price->front().ItemType),
       .PriceCount = price->front().Count,
       .OnBuy =
           [this, close] {
             // The window closes right after the request is made; its outcome isn't checked here.
             _kit.Request(BuyMercenarySlotOperation{});
             close();
           },
       .OnClose = close},
      1, {.FullScreen = true, .Reports = WindowType::BuySlot});
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryFormationWindowController>;
