/*
 * Shows a unit's model in a preview scene of its own and replaces the model when the equipment
 * changes. Setup creates the scene once, and Rebuild binds the widget to a unit. Equipment events
 * only set a flag, which LateUpdate turns into a respawn.
 */
#include "items/bag/CharacterPreviewWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(CharacterPreviewWidget)

void CharacterPreviewWidget::Setup(const SetupData& setupData) {
  _scene.emplace("CharacterPreview");
  Rebuild(setupData);
}

void CharacterPreviewWidget::Rebuild(const SetupData& setupData) {
  auto& equipment = setupData.Equipment;
  // The unit id is copied, but the looks service and the equipment are held by reference and must
  // outlive this function object.
  _buildPreview = [&looks = setupData.UnitLooksService, unitId = setupData.UnitId, &equipment] {
    return looks.BuildPreviewModel(unitId, equipment.Items());
  };
  // A fresh set replaces the subscriptions to the previously shown unit's equipment, whose changes
  // no longer matter.
  _equipment = std::make_unique<Subscriptions>();
  auto onChange = [this](const auto&, const auto&) { _hasChanged = true; };
  equipment.ItemAdded.Subscribe(*_equipment, onChange);
  equipment.ItemRemoved.Subscribe(*_equipment, onChange);
  RespawnPreview();
}

void CharacterPreviewWidget::LateUpdate() {
  // Swapping two items raises several events; rebuild only once per frame.
  if (std::exchange(_hasChanged, false)) RespawnPreview();
  if (!_cameraImage->IsShowing() && _scene) _cameraImage->Show(_scene->Find<Engine::Camera>());
}

void CharacterPreviewWidget::RespawnPreview() {
  Units::UnitReferenceContainer* preview = _buildPreview();
  // The new model takes over the old one's rotation before that is destroyed, so the view does not
  // jump back when an item changes.
  if (preview && _lastPreview) preview->GetTransform().SetRotation(_lastPreview->GetTransform().Rotation());
  if (_lastPreview) _lastPreview->GetObject().Destroy();
  _lastPreview = preview;
  // The rotator gets null when no model was built, so it does not keep the destroyed one.
  _transformRotator->SetUnitToRotate(preview ? &preview->GetTransform() : nullptr);
}

void CharacterPreviewWidget::Destroyed() {
  if (_lastPreview) _lastPreview->GetObject().Destroy();
}

}  // namespace Features::Items::Views
