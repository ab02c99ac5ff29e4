/*
 * Puts the selected mercenary's figure on the first stage of the preview scene and walks it to the
 * stage's origin. Select just records the choice and sets _hasChanged; Update builds the figure
 * once the stages can be found, so several selections before that build only the last one. While
 * _isWalking is set, Walk moves the figure and the rotator has no unit.
 */
#include "mercenaries/tiles/MercenaryPreviewWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "mercenaries/tiles/MercenaryPicture.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryPreviewWidget)

void MercenaryPreviewWidget::Setup(const SetupData& setupData) {
  _buildMercenaryPreview = setupData.BuildMercenaryPreview;
  _scene.emplace(setupData.Scene);
}

void MercenaryPreviewWidget::Select(const MercenaryModelPointer& mercenary) {
  if (_mercenary == mercenary) return;
  _mercenary = mercenary;
  _hasChanged = true;
  _followed = std::make_unique<Subscriptions>();
  auto onDead = [this](bool isDead) { ShowDead(_cameraImage->GetObject().Get<RawImage>(), isDead); };
  if (mercenary) mercenary->Dead.OnChange().Subscribe(*_followed, onDead);
  // The current state is applied at once, and a null selection gives false, which removes the grey
  // left by a dead predecessor.
  onDead(mercenary && mercenary->Dead.Value());
}

void MercenaryPreviewWidget::Update() {
  const PreviewStages* stages = _scene ? _scene->Find<PreviewStages>() : nullptr;
  if (!stages) return;
  const PreviewStage& stage = stages->Stages().front();
  if (!_cameraImage->IsShowing()) _cameraImage->Show(stage.Camera.Get());
  if (std::exchange(_hasChanged, false)) ShowMercenary(stage);
  if (_isWalking) Walk();
}

void MercenaryPreviewWidget::ShowMercenary(const PreviewStage& stage) {
  _figure = _mercenary ? _buildMercenaryPreview(_mercenary->Id) : nullptr;
  stage.Show(_figure.Get());
  stage.Camera->GetObject().SetActive(true);  // show the stage even when it is empty
  _isWalking = _figure && !IsZero(_entrance);
  _transformRotator->SetUnitToRotate(_figure && !_isWalking ? &_figure->GetTransform() : nullptr);
  if (!_isWalking) return;
  _figure->GetTransform().SetLocalPosition(_entrance);
  // The origin lies opposite to the entrance offset, so he faces the way he walks.
  _figure->GetTransform().SetLocalRotation(LookRotation(-_entrance));
  AnimatorProxy& animator = _figure->AnimatorProxy();
  animator.SetBool(animator.GetPropertyId("Walking"), true);
}

void MercenaryPreviewWidget::Walk() {
  Transform& transform = _figure->GetTransform();
  Vector3 way = -transform.LocalPosition();
  float step = _walkingSpeed * Clock::RealDelta();
  // At speed 4 and a frame of 0.05 seconds the step is 0.2. With 0.15 left he is put exactly on
  // the origin, so he can't overshoot it.
  _isWalking = glm::length(way) > step;
  transform.SetLocalPosition(_isWalking ? transform.LocalPosition() + Normalize(way) * step : Vector3(0));
  if (_isWalking) return;
  // He turns to face the player, who can rotate him from now on.
  Quaternion arrived = transform.Rotation();
  // The rotator receives him while he is unrotated relative to his stage; the rotation he arrived
  // with is restored only afterwards, so this order matters.
  transform.SetLocalRotation({1, 0, 0, 0});
  _transformRotator->SetUnitToRotate(&transform);
  transform.SetRotation(arrived);
  AnimatorProxy& animator = _figure->AnimatorProxy();
  animator.SetBool(animator.GetPropertyId("Walking"), false);
}

}  // namespace Features::Mercenaries
