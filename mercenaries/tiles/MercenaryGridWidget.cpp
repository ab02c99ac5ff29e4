/*
 * Keeps one tile for each listed mercenary and sorts the pointer input on the tiles into
 * selections, scrolling and drags. Setup fills the list through Rebuild, which runs again when the
 * filter changes or a followed list gains a mercenary, while a removal destroys just that
 * mercenary's tile. The tile handlers capture the id, so Selected and DragStarted name a mercenary
 * and stay independent of the tile. _isScrolling is decided as a drag begins, and sends the later
 * drag events either to the scroll view or to this widget's own listeners.
 */
#include "mercenaries/tiles/MercenaryGridWidget.h"

#include "engine/platform/Screen.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryGridWidget)

namespace {

constexpr float SidewaysPixels = 30;

}  // namespace

void MercenaryGridWidget::Setup(const SetupData& setupData) {
  _model = &setupData.Model;
  _showTeamMercenaries = setupData.ShowTeamMercenaries;
  _disabledRoot->SetActive(!setupData.DisabledTip.empty());
  _disabledTip->Text = setupData.DisabledTip;
  _raritiesFilterDropdown->Setup(setupData.ItemsService, setupData.AllRarities);
  Rebuild();

  auto onFilter = [this](const auto&) {
    Rebuild();
    FilterApplied.Raise(_raritiesFilterDropdown->Filter());
  };
  auto onRemoved = [this](const MercenaryModelPointer& mercenary) {
    // A mercenary hidden by the filter has no tile; extract then returns an empty node and nothing
    // is destroyed.
    auto tile = _widgets.extract(mercenary->Id);
    if (tile && tile.mapped()) tile.mapped()->GetObject().Destroy();
  };
  _raritiesFilterDropdown->ValueChanged.Subscribe(_subscriptions, onFilter);
  for (const auto* list : {&_model->Reserve(), &_model->Team()}) {
    if (list == &_model->Team() && !_showTeamMercenaries) continue;
    list->OnAdd().Subscribe(_subscriptions, onFilter);
    list->OnRemove().Subscribe(_subscriptions, onRemoved);
  }
}

bool MercenaryGridWidget::PassesFilter(const MercenaryModel& mercenary) const {
  auto filter = _raritiesFilterDropdown->Filter();
  return !filter || mercenary.Config.Rarity == *filter;
}

std::vector<MercenaryModelPointer> MercenaryGridWidget::FilteredInDefaultOrder() const {
  auto mercenaries = _model->All();
  std::erase_if(mercenaries, [this](const MercenaryModelPointer& mercenary) {
    return (mercenary->SlotIndex.Value() && !_showTeamMercenaries) || !PassesFilter(*mercenary);
  });
  OrderByDefault(mercenaries);
  return mercenaries;
}

void MercenaryGridWidget::Rebuild() {
  // The map is emptied before new tiles go in, so no id keeps the handle of a destroyed tile.
  for (auto& [id, tile] : std::exchange(_widgets, {}))
    if (tile) tile->GetObject().Destroy();
  for (const auto& mercenary : FilteredInDefaultOrder()) AddTile(mercenary);
  ResetScroll();
}

void MercenaryGridWidget::AddTile(const MercenaryModelPointer& mercenary) {
  MercenaryWidget& tile = Instantiate(*_mercenaryWidgetPrefab, *_mercenariesRoot);
  const Text id = mercenary->Id;
  tile.Setup(mercenary);
  // The selected id outlives a rebuild, so the frame returns when the filter lists that mercenary
  // again.
  tile.SetSelected(id == _selectedId);
  tile.Clicked.Subscribe(_subscriptions, [this, id] { Selected.Raise(id); });
  tile.DragBegan.Subscribe(_subscriptions, [this, id](const PointerEvent& event) { OnDragBegan(id, event); });
  tile.Dragged.Subscribe(_subscriptions, [this, id](const PointerEvent& event) { OnDragged(id, event); });
  tile.DragEnded.Subscribe(_subscriptions, this, &MercenaryGridWidget::OnDragEnded);
  _widgets[id] = tile;
}

void MercenaryGridWidget::Select(const Text& mercenaryId) {
  _selectedId = mercenaryId;
  for (const auto& [id, tile] : _widgets)
    if (tile) tile->SetSelected(id == mercenaryId);
}

void MercenaryGridWidget::OnDragBegan(const Text& mercenaryId, const PointerEvent& event) {
  Vector2 way = glm::abs(event.Delta);
  // A first movement of (10, 12) scrolls. (10, 4) picks the tile up because it is more sideways
  // than vertical, and (40, 60) does so because 40 exceeds the 30-pixel limit.
  _isScrolling = way.x <= SidewaysPixels && way.x <= way.y;
  if (_isScrolling)
    _scroll->OnBeginDrag(event);
  else
    DragStarted.Raise(mercenaryId, event);
}

void MercenaryGridWidget::OnDragged(const Text& mercenaryId, const PointerEvent& event) {
  if (!_isScrolling) return Dragged.Raise(event);
  // A drag that began as a scroll may still pick the tile up while it is near its start.
  float reach = float(Screen::Size().y) * 0.25f;
  bool isSideways = std::abs(event.Delta.x) > SidewaysPixels;
  // On a screen 1080 pixels high the reach is 270: the tile is picked up if this event moves more
  // than 30 pixels sideways and the pointer is less than 270 from where it was pressed.
  if (!isSideways || glm::distance(event.Position, event.PressPosition) >= reach) return _scroll->OnDrag(event);
  // The scroll view gets its end event before the pick-up is announced. With the flag cleared,
  // later events go to Dragged and DragEnded.
  _scroll->OnEndDrag(event);
  _isScrolling = false;
  DragStarted.Raise(mercenaryId, event);
}

void MercenaryGridWidget::OnDragEnded(const PointerEvent& event) {
  if (std::exchange(_isScrolling, false))
    _scroll->OnEndDrag(event);
  else
    DragEnded.Raise(event);
}

}  // namespace Features::Mercenaries
