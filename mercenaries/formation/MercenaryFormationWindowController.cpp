#include "mercenaries/formation/MercenaryFormationWindowController.h"

#include "core/container/Service.h"
#include "shared/data/Operations.h"
#include "shared/rules/Lookup.h"

namespace Features::Mercenaries {

using namespace Backend::Shared::Operations;
using Core::WindowType;
using Network::Shared::Configs::Mercenaries::SlotBuffs;
using UIBuilder::WidgetGroup;

MercenaryFormationWindowController::MercenaryFormationWindowController(
    UIBuilder::UIBuilderService& uiBuilderService, Network::IBackendService& backendService,
    const IReadOnlyMercenariesModel& mercenariesModel, const IReadOnlyFractionsModel& fractionsModel,
    const MercenaryService& mercenaryService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
    const Units::UnitLooksService& unitLooksService, PlayerInventoryService& playerInventoryService,
    const MercenariesConfig& mercenariesConfig, const Core::MercenaryFormationParameters& parameters,
    const Items::ItemsService& itemsService, const LocalizationService& localizationService,
    const Units::StatsService& statsService)
    : _uiBuilderService(uiBuilderService),
      _backendService(backendService),
      _mercenariesModel(mercenariesModel),
      _fractionsModel(fractionsModel),
      _mercenaryService(mercenaryService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _unitLooksService(unitLooksService),
      _playerInventoryService(playerInventoryService),
      _mercenariesConfig(mercenariesConfig),
      _parameters(parameters),
      _itemsService(itemsService),
      _localizationService(localizationService),
      _statsService(statsService) {}

void MercenaryFormationWindowController::ShowWindow() {
  const MercenariesConfig& config = _mercenariesConfig;
  auto buildMercenary = [this](const Text& id) { return _mercenaryService.BuildMercenaryPreview(id); };
  auto buildHero = [this] {
    return _unitLooksService.BuildPreviewModel(_heroUnitSelectionService.SelectedHeroId(),
                                               _playerInventoryService.EquipmentController().Items());
  };
  _window = _uiBuilderService.ShowWindow<MercenaryFormationWindow>(
      "MercenariesFormationWindow",
      {.Model = _mercenariesModel,
       .Fractions = _fractionsModel,
       .Title = Say(config.FormationWindowTitleLocalizationKey),
       .Party = Say(config.PartyLocalizationKey),
       .Close = [this] { _uiBuilderService.HideWindow(*_window); },
       .Grid = {.Model = _mercenariesModel,
                .ItemsService = _itemsService,
                .AllRarities = Say(config.AllRaritiesLocalizationKey),
                .DisabledTip = _parameters.PartyChangeEnabled
                                   ? std::string()
                                   : Say(config.PartyChangeDisabledInDungeonLocalizationKey)},
       .Stats = {.SelectMercenary = Say(config.SelectMercenaryLocalizationKey),
                 .LevelShort = Say(config.LevelShortLocalizationKey)},
       .Formation = {_mercenariesModel, buildMercenary, buildHero, DescribePlaces()}},
      0,
      {.FullScreen = true,
       .Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries},
       .Shows = {WidgetGroup::Currencies},
       .Reports = WindowType::MercenariesFormation});
  _window->AddSlotClicked.Subscribe(_subscriptions, this, &MercenaryFormationWindowController::ShowBuySlotWindow);
  _window->MercenaryDragComplete.Subscribe(_subscriptions, this, &MercenaryFormationWindowController::OnDragComplete);
}

/// What the first bonus of each place reads like.
std::vector<std::string> MercenaryFormationWindowController::DescribePlaces() const {
  constexpr int32_t Places = 6;
  std::vector<std::string> texts(Places);
  for (int32_t i = 0; i < Places; i++) {
    const auto* place = Backend::Shared::Services::Find(_mercenariesConfig.SlotsBuffs, &SlotBuffs::SlotIndex, i);
    if (!place || place->Buffs.empty()) continue;
    const auto& buff = place->Buffs.front();
    texts[size_t(i)] =
        fmt::format("+{} {}", _statsService.GetBuffStatFormattedValue(buff.StatId, buff.Amount, buff.Type),
                    _statsService.GetStatName(buff.StatId));
  }
  return texts;
}

void MercenaryFormationWindowController::OnDragComplete(const Text& mercenaryId,
                                                        const std::optional<int32_t>& slotIndex) {
  auto mercenary = _mercenariesModel.TryGet(mercenaryId);
  if (!mercenary) return;
  bool isMember = mercenary->SlotIndex.Value().has_value();
  if (!_parameters.PartyChangeEnabled && !isMember) return;  // outside the town members only change places
  if (slotIndex)
    _backendService.ProcessSharedOperation(AddMercenaryToTeamOperation{mercenaryId, *slotIndex});
  else if (isMember && _parameters.PartyChangeEnabled)
    _backendService.ProcessSharedOperation(RemoveMercenaryFromTeamOperation{mercenaryId});
}

void MercenaryFormationWindowController::ShowBuySlotWindow() {
  auto next = size_t(_mercenariesModel.SlotsCount().Value());
  if (next >= _mercenariesConfig.SlotsPrices.size()) return;
  const auto& price = _mercenariesConfig.SlotsPrices[next];
  auto close = [this] { _uiBuilderService.HideModalWindow(*_slotWindow); };
  _slotWindow = _uiBuilderService.ShowModalWindow<BuySlotWindow>(
      "BuySlotWindow",
      {.Title = Say(_mercenariesConfig.BuySlotWindowTitleLocalizationKey),
       .PriceIcon = _itemsService.GetItemIcon(price.CurrencyItemType),
       .PriceCount = price.Price,
       .OnBuy =
           [this, close] {
             _backendService.ProcessSharedOperation(BuyMercenarySlotOperation{});
             close();
           },
       .OnClose = close},
      1, {.FullScreen = true, .Reports = WindowType::BuySlot});
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryFormationWindowController>;
