#pragma once
#include "backend/IBackendService.h"
#include "mercenaries/tiles/MercenaryGridWidget.h"
#include "mercenaries/tiles/MercenaryStatsWidget.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Mercenaries {

/// What the mercenary windows share: their model, their texts and their window options.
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
  /// The selected mercenary's details.
  MercenaryStatsWidget::SetupData Stats() const {
    return {.SelectMercenary = Say(Config.SelectMercenaryLocalizationKey),
            .LevelShort = Say(Config.LevelShortLocalizationKey)};
  }
  /// A factory for preview models.
  std::function<Units::UnitReferenceContainer*(const Text& mercenaryId)> Figures() const {
    return [this](const Text& id) { return _mercenaryService.BuildMercenaryPreview(id); };
  }

  /// Options for a full-screen window that hides the belt and the team strip, and shows the player's currencies.
  static UIBuilder::WindowOptions Options(Core::WindowType reports) {
    using UIBuilder::WidgetGroup;
    return {.FullScreen = true,
            .Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries},
            .Shows = {WidgetGroup::Currencies},
            .Reports = reports};
  }

  /// Applies an operation to the rules. The model reflects the result when this returns.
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
