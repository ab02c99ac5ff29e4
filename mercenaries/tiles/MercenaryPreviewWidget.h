#pragma once
#include "mercenaries/roster/MercenaryModel.h"
#include "mercenaries/tiles/PreviewStages.h"
#include "ui/controls/CameraImage.h"
#include "ui/controls/PreviewScene.h"
#include "ui/controls/TransformRotator.h"
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Mercenaries {

/// The figure of one mercenary, which turns under the finger.
class MercenaryPreviewWidget : public Component {
public:
  struct SetupData {
    std::string Scene;
    std::function<Units::UnitReferenceContainer*(const Text& mercenaryId)> BuildMercenaryPreview;
  };
  void Setup(const SetupData& setupData);

  /// None: nobody is shown. Whoever was chosen last comes as soon as his stage stands.
  void Select(const MercenaryModelPointer& mercenary);

  RECORD(_cameraImage, _transformRotator, _entrance, _walkingSpeed)

protected:
  void Update() override;

private:
  void ShowMercenary(const PreviewStage& stage);
  void Walk();

  Handle<UIControls::CameraImage> _cameraImage;
  Handle<UIControls::TransformRotator> _transformRotator;
  Vector3 _entrance{0};     // where he comes from, as seen from his stage; zero: he stands there at once
  float _walkingSpeed = 4;  // metres in a second

  std::optional<UIControls::PreviewScene> _scene;
  std::function<Units::UnitReferenceContainer*(const Text& mercenaryId)> _buildMercenaryPreview;
  MercenaryModelPointer _mercenary;
  Handle<Units::UnitReferenceContainer> _figure;
  bool _hasChanged = true;
  bool _isWalking = false;
  std::unique_ptr<Subscriptions> _followed;  // of the mercenary
};

}  // namespace Features::Mercenaries
