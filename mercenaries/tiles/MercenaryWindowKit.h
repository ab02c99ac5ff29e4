#pragma once
#include "backend/IBackendService.h"
#include "mercenaries/tiles/MercenaryGridWidget.h"
#include "mercenaries/tiles/MercenaryStatsWidget.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Mercenaries {

/// What the windows of the mercenaries have in common: whom they show, in which words, and how they open.
class MercenaryWindowKit {
public:
  MercenaryWindowKit(UIBuilder::UIBuilderService& uiBuilderService, Network::IBackendService& backendService,
                     const IReadOnlyMercenariesModel& mercenariesModel, const MercenaryService& mercenaryService,
                     const MercenariesConfig& mercenariesConfig, const Items::ItemsService& itemsService,
                     const LocalizationService& localizationService)
      : Builder(uiBuilderService),
        Model(mercenariesModel),
        Config(mercenariesConfig),
        ItemsService(itemsService),
        _backendService(backendService),
        _mercenaryService(mercenaryService),
        _localizationService(localizationService) {}

  UIBuilder::UIBuilderService& Builder;
  const IReadOnlyMercenariesModel& Model;
  const MercenariesConfig& Config;
  const Items::ItemsService& ItemsService;

  std::string Say(const Text& key) const { return _localizationService.Localize(key); }

  /// The list of mercenaries with its filter.
  MercenaryGridWidget::SetupData Grid() const {
    return {.Model = Model, .ItemsService = ItemsService, .AllRarities = Say(Config.AllRaritiesLocalizationKey)};
  }
  /// All about the chosen one.
  MercenaryStatsWidget::SetupData Stats() const {
    return {.SelectMercenary = Say(Config.SelectMercenaryLocalizationKey),
            .LevelShort = Say(Config.LevelShortLocalizationKey)};
  }
  /// Makes their figures.
  std::function<Units::UnitReferenceContainer*(const Text& mercenaryId)> Figures() const {
    return [this](const Text& id) { return _mercenaryService.BuildMercenaryPreview(id); };
  }

  /// For a window that covers the screen, in place of the belt and the strip, with the player's money above it.
  static UIBuilder::WindowOptions Options(Core::WindowType reports) {
    using UIBuilder::WidgetGroup;
    return {.FullScreen = true,
            .Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries},
            .Shows = {WidgetGroup::Currencies},
            .Reports = reports};
  }

  /// Asks the rules for something. What came of it shows in the model when this returns.
  template <class TOperation>
  void Request(const TOperation& operation) const {
    _backendService.ProcessSharedOperation(operation);
  }

private:
  Network::IBackendService& _backendService;
  const MercenaryService& _mercenaryService;
  const LocalizationService& _localizationService;
};

}  // namespace Features::Mercenaries
