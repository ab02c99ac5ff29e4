#pragma once
#include "mercenaries/formation/MercenaryFormationGridWidget.h"
#include "mercenaries/fractions/MercenaryFractionsWidget.h"
#include "mercenaries/tiles/MercenaryGridWidget.h"
#include "mercenaries/tiles/MercenaryStatsWidget.h"
#include "ui/builder/WindowBase.h"

namespace Features::Mercenaries {

/// Where the player assigns mercenaries to slots: the reserve on the left, the team around the hero on the right, and
/// the selected mercenary's details between them.
class MercenaryFormationWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    const IReadOnlyMercenariesModel& Model;
    const IReadOnlyFractionsModel& Fractions;
    std::string Title;
    std::string Party;
    std::function<void()> Close;
    MercenaryGridWidget::SetupData Grid;
    MercenaryStatsWidget::SetupData Stats;
    MercenaryFormationGridWidget::SetupData Formation;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  /// A mercenary was dropped on a slot, or outside all of them.
  Event<Text, std::optional<int32_t>> MercenaryDragComplete;
  Event<> AddSlotClicked;

  RECORD(_title, _closeButton, _mercenaryGrid, _mercenaryStats, _partyTitle, _partyCount, _addSlotButton,
         _addSlotHighlight, _fractions, _formationGrid, _dragWidgetPrefab)

private:
  void Select(const Text& mercenaryId);
  void SelectDefault();
  void OnFilterApplied(std::optional<Items::Rarity> rarity);
  void OnDragStarted(const Text& mercenaryId, const PointerEvent& event);
  void OnDragged(const PointerEvent& event);
  void OnDragEnded(const PointerEvent& event);
  void ShowCount();

  Handle<TextLabel> _title;
  Handle<Button> _closeButton;
  Handle<MercenaryGridWidget> _mercenaryGrid;
  Handle<MercenaryStatsWidget> _mercenaryStats;
  Handle<TextLabel> _partyTitle;
  Handle<TextLabel> _partyCount;
  Handle<Button> _addSlotButton;
  Handle<SceneObject> _addSlotHighlight;
  Handle<MercenaryFractionsWidget> _fractions;
  Handle<MercenaryFormationGridWidget> _formationGrid;
  const MercenaryWidget* _dragWidgetPrefab = nullptr;

  const IReadOnlyMercenariesModel* _model = nullptr;
  Text _selectedId;
  Handle<MercenaryWidget> _carried;  // the tile being dragged
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
