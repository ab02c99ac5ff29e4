/*
 * Binds a tile to its mercenary: picture, rarity and team mark are read once in Setup, while level
 * and death are followed.
 */
#include "mercenaries/tiles/MercenaryWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "mercenaries/tiles/MercenaryPicture.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryWidget)

void MercenaryWidget::Setup(const MercenaryModelPointer& mercenary) {
  GetObject().SetName("Mercenary" + mercenary->Id.Value());
  // Only the colour comes from the rarity; the image keeps its own alpha.
  _rarity->Tint = mercenary->RarityColors.Base.WithAlpha(_rarity->Tint.A);
  _icon->Picture = mercenary->Icon;
  _slotRoot->SetActive(mercenary->SlotIndex.Value().has_value());
  Follow(mercenary->Level, _subscriptions, [this](int32_t level) { _level->Text = std::to_string(level); });
  Follow(mercenary->Dead, _subscriptions, [this](bool isDead) {
    _deadRoot->SetActive(isDead);
    ShowDead(*_icon, isDead);
  });
}

void MercenaryWidget::Update() {
  float& alpha = _selectedFrame->Tint.A;
  // SetSelected only sets a flag, and the frame fades towards it here.
  alpha = Damp(alpha, _isSelected ? 1.0f : 0.0f, _selectionDamping, Clock::RealDelta());
}

}  // namespace Features::Mercenaries
