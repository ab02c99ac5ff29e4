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
  SelectDefault();
}

std::vector<MercenaryModelPointer> MercenaryUpgradeWindow::Listed() const {
  auto mercenaries = _model->All();
  auto filter = _gridWidget->Filter();
  std::erase_if(mercenaries, [&](const auto& mercenary) { return filter && mercenary->Config.Rarity != *filter; });
  OrderByDefault(mercenaries);
  return mercenaries;
}

void MercenaryUpgradeWindow::SelectDefault() {
  auto mercenaries = Listed();
  Select(mercenaries.empty() ? Text() : mercenaries.front()->Id);
  _gridWidget->ResetScroll();
}

void MercenaryUpgradeWindow::Select(const Text& mercenaryId) {
  _selected = _model->TryGet(mercenaryId);
  if (_selected) _lastSelectedId = mercenaryId;
  _order = Listed();
  _gridWidget->Select(mercenaryId);
  _mercenaryStats->Select(_selected);
  _preview->Select(_selected);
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
  bool isHidden = rarity && (!_selected || _selected->Config.Rarity != *rarity);
  if (isHidden || !_model->TryGet(_lastSelectedId))
    SelectDefault();
  else
    _order = Listed();
}

/// The one before him takes his place, or the best when he stood in front.
void MercenaryUpgradeWindow::OnRemoved(const MercenaryModelPointer& mercenary) {
  if (mercenary != _selected) return;
  auto place = std::ranges::find(_order, mercenary) - _order.begin();
  if (place >= 2 && place < std::ssize(_order))
    Select(Text(_order[size_t(place - 1)]->Id));
  else
    SelectDefault();
}

}  // namespace Features::Mercenaries
