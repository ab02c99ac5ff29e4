/*
 * Draws one slot from its occupant and its public flags. Set redraws at once what depends on the
 * occupant, while Update eases the frame, lock and tip towards the flags' current values frame by
 * frame.
 */
#include "mercenaries/formation/MercenaryFormationWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "mercenaries/tiles/MercenaryPicture.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryFormationWidget)

void MercenaryFormationWidget::Set(const MercenaryModelPointer& mercenary, const PreviewStage& stage) {
  _mercenary = mercenary;
  _followed = std::make_unique<Subscriptions>();
  _figure->Show(mercenary ? stage.Camera.Get() : nullptr);
  _rarity->GetObject().SetActive(bool(mercenary));
  auto onDead = [this](bool isDead) {
    _deadRoot->SetActive(isDead);
    ShowDead(_figure->GetObject().Get<RawImage>(), isDead);
  };
  // Called by hand also for an empty slot, with false, so that a reused slot loses the mark of a
  // dead occupant.
  onDead(mercenary && mercenary->Dead.Value());
  if (!mercenary) return;
  _rarity->Tint = mercenary->RarityColors.Base.WithAlpha(_rarity->Tint.A);
  mercenary->Dead.OnChange().Subscribe(*_followed, onDead);
}

void MercenaryFormationWidget::Update() {
  auto follow = [this](float& alpha, bool isShown) {
    alpha = Damp(alpha, isShown ? 1.0f : 0.0f, _damping, Clock::RealDelta());
  };
  follow(_selectedFrame->Tint.A, IsSelected || IsAimedAt);
  follow(_lockedGroup->Alpha, IsLocked && !_mercenary);
  const Engine::Color& tipColor = _mercenary ? _highlightedTipColor : _tipColor;
  // With a damping of 17, a frame of 0.02 s covers 0.34 of the remaining way.
  _tip->Tint = Lerp(_tip->Tint, tipColor.WithAlpha(IsTipShown ? 1 : 0), _damping * Clock::RealDelta());
}

}  // namespace Features::Mercenaries
