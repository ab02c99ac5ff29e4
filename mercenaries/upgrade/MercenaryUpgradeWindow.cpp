/*
 * Shows one selected mercenary with its stats, preview and prices, and turns button clicks into
 * events that carry its id. Each change of selection goes through Select, which updates the parts,
 * follows the mercenary's level and death, and ends in ShowActions. A new filter moves the
 * selection only when it has to, while a removal from the reserve or the team always chooses anew.
 */
#include "mercenaries/upgrade/MercenaryUpgradeWindow.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryUpgradeWindow)

void MercenaryUpgradeWindow::Setup(const SetupData& setupData, Canvas&) {
  _model = &setupData.Model;
  _title->Text = setupData.Title;
  _upgradeTab->Text = setupData.Upgrade;
  _reviveTab->Text = setupData.Revive;
  _sacrificeTab->Text = setupData.Sacrifice;
  _compensationTitle->Text = setupData.Compensation;
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);

  _gridWidget->Setup(setupData.Grid);
  _mercenaryStats->Setup(setupData.Stats);
  _preview->Setup(setupData.Preview);
  // The click handlers use _selected without a check. They rely on ShowActions, which makes all
  // three buttons not interactable while nobody is selected.
  _upgradeButton->Setup(setupData.Upgrade, [this] { UpgradeClicked.Raise(_selected->Id); });
  _reviveButton->Setup(setupData.Revive, [this] { ReviveClicked.Raise(_selected->Id); });
  _sacrificeButton->Setup(setupData.Sacrifice);
  _sacrificeButton->Clicked.Subscribe(_subscriptions, [this] { SacrificeClicked.Raise(Text(_selected->Id)); });
  _tabs->SelectionChanged.Subscribe(_subscriptions,
                                    [this] { _mercenaryStats->ShowNextStats(_upgradeObject->IsActive()); });
  _tabs->RefreshSelection();

  _gridWidget->Selected.Subscribe(_subscriptions, this, &MercenaryUpgradeWindow::Select);
  _gridWidget->DragStarted.Subscribe(_subscriptions, [this](const Text& id, const PointerEvent&) { Select(id); });
  _gridWidget->FilterApplied.Subscribe(_subscriptions, this, &MercenaryUpgradeWindow::OnFilterApplied);
  for (const auto* list : {&_model->Reserve(), &_model->Team()})
    list->OnRemove().Subscribe(_subscriptions, this, &MercenaryUpgradeWindow::OnRemoved);
  _order = _gridWidget->FilteredInDefaultOrder();  // no filter is set yet
  SelectDefault();
}

void MercenaryUpgradeWindow::SelectFirst(const std::vector<MercenaryModelPointer>& mercenaries) {
  Select(mercenaries.empty() ? Text() : mercenaries.front()->Id);
  _gridWidget->ResetScroll();
}

void MercenaryUpgradeWindow::Select(const Text& mercenaryId) {
  _selected = _model->TryGet(mercenaryId);
  // Kept when nobody is found, so that OnFilterApplied can still ask the model about the last real
  // choice.
  if (_selected) _lastSelectedId = mercenaryId;
  _gridWidget->Select(mercenaryId);
  _mercenaryStats->Select(_selected);
  _preview->Select(_selected);
  // A new set replaces the old one, so changes of the mercenary selected before no longer lead to
  // ShowActions.
  _followed = std::make_unique<Subscriptions>();
  if (_selected) {
    _selected->Level.OnChange().Subscribe(*_followed, [this](int32_t) { ShowActions(); });
    _selected->Dead.OnChange().Subscribe(*_followed, [this](bool) { ShowActions(); });
  }
  ShowActions();
}

void MercenaryUpgradeWindow::ShowActions() {
  using Prices = std::vector<MercenaryPrice>;
  bool isDead = _selected && _selected->Dead.Value();
  // With a MaxLevel of 10, level 9 can still be upgraded and level 10 can't.
  bool canLearn = _selected && _selected->Level.Value() < _selected->Config.MaxLevel;
  _upgradeButton->SetInteractable(canLearn);
  _upgradeButton->SetPrices(canLearn ? _selected->UpgradePrice() : Prices());
  _reviveButton->SetInteractable(isDead);
  _reviveButton->SetPrices(isDead ? _selected->RevivePrice() : Prices());
  _sacrificeButton->SetInteractable(bool(_selected));
  _compensationTitle->GetObject().SetActive(bool(_selected));
  ShowPrices(_selected ? _selected->SacrificeCompensation() : Prices(), _compensation);
}

void MercenaryUpgradeWindow::OnFilterApplied(std::optional<Items::Rarity> rarity) {
  // Without a rarity nobody counts as hidden, and the selection stays as long as the model knows
  // the last selected id.
  bool isHidden = rarity && (!_selected || !_gridWidget->PassesFilter(*_selected));
  if (isHidden || !_model->TryGet(_lastSelectedId)) SelectDefault();
}

/// Selects the mercenary before the removed one, or the default when the removed one was first or second. A member of
/// the party is selected only when nobody else is listed, or one parting too many would cost the player a companion.
void MercenaryUpgradeWindow::OnRemoved(const MercenaryModelPointer& mercenary) {
  // Copied before the removed one is erased from _order, because its place among the listed ones
  // is needed below.
  auto listed = _order;
  std::erase_if(listed, [this](const auto& other) { return !_gridWidget->PassesFilter(*other); });
  std::erase(_order, mercenary);
  auto candidates = _gridWidget->FilteredInDefaultOrder();
  auto isInParty = [](const MercenaryModelPointer& other) { return other->SlotIndex.Value().has_value(); };
  // If all candidates are in the party, they stay; otherwise only those outside it do.
  if (!std::ranges::all_of(candidates, isInParty)) std::erase_if(candidates, isInParty);

  auto place = std::ranges::find(listed, mercenary) - listed.begin();
  // With A, B, C and D listed, removing C gives place 2 and selects B, while removing B gives
  // place 1 and selects the first candidate. One that the filter hid isn't found: its place equals
  // the size, which also leads to the first.
  bool hasPrevious = place >= 2 && place < std::ssize(listed);
  // The previous one may be in the party and so no longer a candidate.
  if (hasPrevious && std::ranges::find(candidates, listed[size_t(place - 1)]) != candidates.end())
    Select(listed[size_t(place - 1)]->Id);
  else
    SelectFirst(candidates);
}

}  // namespace Features::Mercenaries
