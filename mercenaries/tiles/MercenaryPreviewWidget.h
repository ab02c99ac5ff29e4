#pragma once
#include "mercenaries/roster/MercenaryModel.h"
#include "mercenaries/tiles/PreviewStages.h"
#include "ui/controls/CameraImage.h"
#include "ui/controls/PreviewScene.h"
#include "ui/controls/TransformRotator.h"
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Mercenaries {

/// A 3D preview of one mercenary, which can be rotated by dragging.
class MercenaryPreviewWidget : public Component {
public:
  struct SetupData {
    std::string Scene;
    std::function<Units::UnitReferenceContainer*(const Text& mercenaryId)> BuildMercenaryPreview;
  };
  void Setup(const SetupData& setupData);

  /// Null shows nobody. The last selection appears as soon as the preview scene has loaded.
  void Select(const MercenaryModelPointer& mercenary);

  RECORD(_cameraImage, _transformRotator, _entrance, _walkingSpeed)

protected:
  void Update() override;

private:
  void ShowMercenary(const PreviewStage& stage);
  void Walk();

  Handle<UIControls::CameraImage> _cameraImage;
  Handle<UIControls::TransformRotator> _transformRotator;
  Vector3 _entrance{0};     // where he walks in from, relative to his stage; zero: he appears at once
  float _walkingSpeed = 4;  // metres per second

  std::optional<UIControls::PreviewScene> _scene;
  std::function<Units::UnitReferenceContainer*(const Text& mercenaryId)> _buildMercenaryPreview;
  MercenaryModelPointer _mercenary;
  Handle<Units::UnitReferenceContainer> _figure;
  bool _hasChanged = true;
  bool _isWalking = false;
  std::unique_ptr<Subscriptions> _followed;  // to the mercenary
};

}  // namespace Features::Mercenaries
