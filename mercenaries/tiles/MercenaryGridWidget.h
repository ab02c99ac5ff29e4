#pragma once
#include "engine/ui/controls/ScrollView.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "mercenaries/tiles/MercenaryWidget.h"
#include "mercenaries/tiles/RarityDropdown.h"

namespace Features::Mercenaries {

/// The list of mercenaries in a window, with a filter above it. A sideways drag picks a tile up; any other drag scrolls
/// the list.
class MercenaryGridWidget : public Component {
public:
  struct SetupData {
    const IReadOnlyMercenariesModel& Model;
    const Items::ItemsService& ItemsService;
    std::string AllRarities;
    bool ShowTeamMercenaries = false;
    std::string DisabledTip = {};  // why nobody can be chosen here, or empty
  };
  void Setup(const SetupData& setupData);

  /// Raises no event. An empty or unlisted id clears the selection.
  void Select(const Text& mercenaryId);
  void ResetScroll() { _scroll->SetNormalizedPosition({1, 1}); }
  bool PassesFilter(const MercenaryModel& mercenary) const;
  /// The listed mercenaries that pass the filter, sorted anew into the default order. Tiles keep their order when a
  /// level changes, so they may be in another one.
  std::vector<MercenaryModelPointer> FilteredInDefaultOrder() const;

  Event<Text> Selected;
  Event<std::optional<Items::Rarity>> FilterApplied;
  Event<Text, PointerEvent> DragStarted;
  Event<PointerEvent> Dragged;
  Event<PointerEvent> DragEnded;

  RECORD(_mercenaryWidgetPrefab, _mercenariesRoot, _scroll, _raritiesFilterDropdown, _disabledRoot, _disabledTip)

private:
  void Rebuild();
  void AddTile(const MercenaryModelPointer& mercenary);
  void OnDragBegan(const Text& mercenaryId, const PointerEvent& event);
  void OnDragged(const Text& mercenaryId, const PointerEvent& event);
  void OnDragEnded(const PointerEvent& event);

  const MercenaryWidget* _mercenaryWidgetPrefab = nullptr;
  Handle<Transform> _mercenariesRoot;
  Handle<ScrollView> _scroll;
  Handle<RarityDropdown> _raritiesFilterDropdown;
  Handle<SceneObject> _disabledRoot;
  Handle<TextLabel> _disabledTip;

  const IReadOnlyMercenariesModel* _model = nullptr;
  bool _showTeamMercenaries = false;
  bool _isScrolling = false;
  Text _selectedId;
  std::map<Text, Handle<MercenaryWidget>> _widgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
