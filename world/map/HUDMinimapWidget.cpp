#include "world/map/HUDMinimapWidget.h"

#include "engine/scene/PartField.h"
#include "engine/ui/Canvas.h"
#include "ui/controls/TipWidget.h"

namespace Features::Minimap {

DESCRIBE(HUDMinimapWidget)

void HUDMinimapWidget::Created() {
  _openMapButton->Clicked.Subscribe(_subscriptions, [this] { SetCurrentMinimap(*_openedMinimap); });
  _closeMapButton->Clicked.Subscribe(_subscriptions, [this] { SetCurrentMinimap(*_closedMinimap); });
  SetCurrentMinimap(*_closedMinimap);
}

void HUDMinimapWidget::SetCurrentMinimap(MinimapWidget& view) {
  _currentMinimap = view;
  _openedMinimap->Show(_openedMinimap == &view);
  _closedMinimap->Show(_closedMinimap == &view);
  // The large map lies below the HUD's buttons, so their tips would cover it.
  if (auto* canvas = Engine::Canvas::Of(GetObject()))
    for (auto* tip : canvas->GetObject().FindAllInChildren<UIControls::TipWidget>(true))
      tip->CanvasGroup().Alpha = _openedMinimap == &view ? 0.0f : 1.0f;
}

void HUDMinimapWidget::SetMinimapRatio(float ratio) {
  _openedMinimap->SetMinimapRatio(ratio);
  _closedMinimap->SetMinimapRatio(ratio);
}

void HUDMinimapWidget::SetMask(const Texture& mask) {
  _openedMinimap->SetMinimapMaskTexture(mask);
  _closedMinimap->SetMinimapMaskTexture(mask);
}

void HUDMinimapWidget::SetMinimapTexture(const Texture& picture) {
  _openedMinimap->SetMinimapTexture(picture);
  _closedMinimap->SetMinimapTexture(picture);
}

}  // namespace Features::Minimap
