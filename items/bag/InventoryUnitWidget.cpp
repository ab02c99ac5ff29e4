/*
 * Fills a unit's tab and eases its frame and size towards the selected or the plain look.
 * SetSelected only stores a flag, which Update reads, so the change is gradual.
 */
#include "items/bag/InventoryUnitWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Items::Views {

DESCRIBE(InventoryUnitWidget)

void InventoryUnitWidget::Created() {
  // Stored once as the base for both target sizes, so growth does not compound: with a multiplier
  // of 1.5, a width of 100 heads for 150 and later back to 100.
  _sizeDelta = RectTransform::Of(GetObject()).SizeDelta();
  _button->Clicked.Subscribe(_subscriptions, [this] { Clicked.Raise(); });
}

void InventoryUnitWidget::Setup(const SetupData& setupData) {
  GetObject().SetName("Tab" + setupData.UnitId.Value());
  _icon->Picture = setupData.Icon;
  _icon->GetObject().SetActive(setupData.Icon != nullptr);
  _rarity->Tint = setupData.RarityColor.WithAlpha(_rarity->Tint.A);
  _label->Text = setupData.Label;
}

void InventoryUnitWidget::Update() {
  auto damp = [this](auto value, auto target) { return Damp(value, target, _selectionDamping, Clock::Delta()); };
  _selectionFrame->Tint.A = damp(_selectionFrame->Tint.A, _isSelected ? 1.0f : 0.0f);
  auto& rect = RectTransform::Of(GetObject());
  rect.SetSizeDelta(damp(rect.SizeDelta(), _sizeDelta * (_isSelected ? _selectedSizeDeltaMultiplier : 1.0f)));
}

}  // namespace Features::Items::Views
