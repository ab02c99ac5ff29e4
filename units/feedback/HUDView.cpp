#include "units/feedback/HUDView.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

DESCRIBE(HealthColor)
DESCRIBE(HUDView)

void HUDView::Created() {
  ShowTipFor(0);
  _newLevelButton->Clicked.Subscribe(_subscriptions, [this] { ShowTipFor(_newLevelTipDuration); });
}

void HUDView::Update() {
  if (_newLevelTipTimer > 0) ShowTipFor(_newLevelTipTimer - Clock::Delta());
}

void HUDView::ShowTipFor(float seconds) {
  _newLevelTipTimer = std::max(seconds, 0.0f);
  _newLevelTip->GetObject().SetActive(_newLevelTipTimer > 0);
}

void HUDView::UpdateNewLevelTip(bool show, const std::string& text) {
  for (const auto& element : _newLevelElements) element->SetActive(show);
  if (!show) ShowTipFor(0);
  _newLevelTip->Text().Text = text;
}

void HUDView::UpdateHealthColor(HealthColorType type) {
  auto color = std::ranges::find(_healthColors, type, &HealthColor::Type);
  _progressBarMainGraphic->Tint = (color != _healthColors.end() ? *color : _healthColors.at(0)).Color;
}

}  // namespace Features::Player
