#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "mercenaries/roster/MercenaryModel.h"
#include "mercenaries/tiles/PreviewStages.h"
#include "ui/controls/CameraImage.h"

namespace Features::Mercenaries {

/// One place of the formation: the figure of who stands there, and what the place gives him.
class MercenaryFormationWidget : public Component {
public:
  /// Whoever comes here gets this.
  void Setup(const std::string& bonus) { _tip->Text = bonus; }
  /// None: the place is free.
  void Set(const MercenaryModelPointer& mercenary, const PreviewStage& stage);
  const MercenaryModelPointer& Mercenary() const { return _mercenary; }

  bool IsSelected = false;
  bool IsLocked = false;  // nobody more can come
  bool IsTipShown = false;
  bool IsAimedAt = false;  // what the finger carries would come here

  RECORD(_rarity, _figure, _selectedFrame, _deadRoot, _lockedGroup, _tip, _tipColor, _highlightedTipColor, _damping)

protected:
  void Update() override;

private:
  Handle<Image> _rarity;
  Handle<UIControls::CameraImage> _figure;
  Handle<Image> _selectedFrame;
  Handle<SceneObject> _deadRoot;
  Handle<CanvasGroup> _lockedGroup;
  Handle<TextLabel> _tip;
  Engine::Color _tipColor;
  Engine::Color _highlightedTipColor;  // while somebody has what the place gives
  float _damping = 17;                 // share of the way in a second
  MercenaryModelPointer _mercenary;
  std::unique_ptr<Subscriptions> _followed;  // of the mercenary
};

}  // namespace Features::Mercenaries
