#pragma once
#include "shared/rules/inventory/EquipmentInventoryController.h"
#include "ui/controls/CameraImage.h"
#include "ui/controls/PreviewScene.h"
#include "ui/controls/TransformRotator.h"
#include "units/looks/UnitLooksService.h"

namespace Features::Items::Views {

/// A 3D preview of a unit in a window. It wears the equipment in the slots, and dragging rotates it.
class CharacterPreviewWidget : public Component {
public:
  struct SetupData {
    const Units::UnitLooksService& UnitLooksService;
    Units::UnitId UnitId;
    Backend::Shared::Services::Inventory::Controllers::EquipmentInventoryController& Equipment;
  };
  void Setup(const SetupData& setupData);
  /// Shows another unit.
  void Rebuild(const SetupData& setupData);

  RECORD(_cameraImage, _transformRotator)

protected:
  void LateUpdate() override;
  void Destroyed() override;

private:
  void RespawnPreview();

  Handle<UIControls::CameraImage> _cameraImage;
  Handle<UIControls::TransformRotator> _transformRotator;

  std::optional<UIControls::PreviewScene> _scene;
  std::function<Units::UnitReferenceContainer*()> _buildPreview;
  Handle<Units::UnitReferenceContainer> _lastPreview;
  bool _hasChanged = false;
  std::unique_ptr<Subscriptions> _equipment;
};

}  // namespace Features::Items::Views
