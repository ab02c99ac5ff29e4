/*
 * Ties the lists, the details and the fractions of the formation screen together. Setup fills the
 * child widgets and subscribes to them; both lists report selection and drags to the same
 * handlers, and Select passes the chosen id back to both and to the details. A drag runs from
 * OnDragStarted through OnDragged to OnDragEnded, and a set _carried means that one is under way.
 * The team isn't changed here: a drop only raises MercenaryDragComplete.
 */
#include "mercenaries/formation/MercenaryFormationWindow.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryFormationWindow)

void MercenaryFormationWindow::Setup(const SetupData& setupData, Canvas&) {
  _model = &setupData.Model;
  _title->Text = setupData.Title;
  _partyTitle->Text = setupData.Party;
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.Close);
  UIControls::BindClick(*_addSlotButton, _subscriptions, [this] { AddSlotClicked.Raise(); });

  auto onTeam = [this](const auto&) { ShowCount(); };
  _model->Team().OnAdd().Subscribe(_subscriptions, onTeam);
  _model->Team().OnRemove().Subscribe(_subscriptions, onTeam);
  _model->SlotsCount().OnChange().Subscribe(_subscriptions, onTeam);
  _model->SlotsAvailableToBuy().OnChange().Subscribe(_subscriptions, onTeam);
  ShowCount();

  _mercenaryGrid->Setup(setupData.Grid);
  _mercenaryStats->Setup(setupData.Stats);
  _formationGrid->Setup(setupData.Formation);
  _fractions->Setup(setupData.Fractions);
  _mercenaryGrid->FilterApplied.Subscribe(_subscriptions, this, &MercenaryFormationWindow::OnFilterApplied);
  auto listen = [this](auto& list) {
    list.Selected.Subscribe(_subscriptions, this, &MercenaryFormationWindow::Select);
    list.DragStarted.Subscribe(_subscriptions, this, &MercenaryFormationWindow::OnDragStarted);
    list.Dragged.Subscribe(_subscriptions, this, &MercenaryFormationWindow::OnDragged);
    list.DragEnded.Subscribe(_subscriptions, this, &MercenaryFormationWindow::OnDragEnded);
  };
  listen(*_mercenaryGrid);
  listen(*_formationGrid);
  // Comes last because it reads the reserve's filtered list and selects in widgets that must be
  // set up by then.
  SelectDefault();
}

void MercenaryFormationWindow::ShowCount() {
  constexpr int32_t MostMembers = 4;
  _partyCount->Text = fmt::format("{}/{}", std::ranges::distance(_model->Team()), _model->SlotsCount().Value());
  // Three members in four slots read "3/4", and the button is hidden because 4 isn't below
  // MostMembers.
  _addSlotButton->GetObject().SetActive(_model->SlotsCount().Value() < MostMembers);
  _addSlotHighlight->SetActive(_model->SlotsAvailableToBuy().Value());
}

void MercenaryFormationWindow::Select(const Text& mercenaryId) {
  _selectedId = mercenaryId;
  _mercenaryGrid->Select(mercenaryId);
  _formationGrid->Select(mercenaryId);
  _mercenaryStats->Select(_model->TryGet(mercenaryId));
}

/// Selects the member in the lowest slot, or else the best of the listed mercenaries.
void MercenaryFormationWindow::SelectDefault() {
  const auto& team = _model->Team();
  auto first = std::ranges::min_element(team, {}, [](const auto& member) { return member->SlotIndex.Value(); });
  if (first != team.end()) return Select((*first)->Id);
  auto reserve = _mercenaryGrid->FilteredInDefaultOrder();
  Select(reserve.empty() ? Text() : reserve.front()->Id);
}

void MercenaryFormationWindow::OnFilterApplied(std::optional<Items::Rarity> rarity) {
  auto selected = _model->TryGet(_selectedId);
  // Clearing the filter keeps the selection; a new rarity replaces it only if the selected
  // mercenary is gone or filtered out.
  if (rarity && (!selected || !_mercenaryGrid->PassesFilter(*selected))) SelectDefault();
}

void MercenaryFormationWindow::OnDragStarted(const Text& mercenaryId, const PointerEvent& event) {
  auto mercenary = _model->TryGet(mercenaryId);
  // A second drag can't start while a tile is still carried.
  if (!mercenary || _carried) return;
  // Also stores the dragged id in _selectedId, from which OnDragEnded takes it.
  Select(mercenaryId);
  _carried = Instantiate(*_dragWidgetPrefab, GetTransform());
  _carried->Setup(mercenary);
  // The tile lies under the pointer and would otherwise catch the pointer events meant for what is
  // below it.
  for (Graphic* graphic : _carried->GetObject().FindAllInChildren<Graphic>()) graphic->CatchesPointers = false;
  _formationGrid->StartDrag(mercenary);
  OnDragged(event);
}

void MercenaryFormationWindow::OnDragged(const PointerEvent& event) {
  if (!_carried) return;
  _carried->GetTransform().SetPosition({event.Position, 0});
  _formationGrid->AimAt(event.Position);
}

void MercenaryFormationWindow::OnDragEnded(const PointerEvent& event) {
  if (!_carried) return;
  _carried->GetObject().Destroy();
  // An empty handle lets the next drag start.
  _carried = {};
  _formationGrid->EndDrag();
  // A cancelled drag raises nothing, unlike a drop outside the slots, which is reported without an
  // index.
  if (!event.IsCancelled) MercenaryDragComplete.Raise(_selectedId, _formationGrid->PlaceAt(event.Position));
  Select(_selectedId);
}

}  // namespace Features::Mercenaries
