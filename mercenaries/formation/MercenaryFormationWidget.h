#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "mercenaries/roster/MercenaryModel.h"
#include "mercenaries/tiles/PreviewStages.h"
#include "ui/controls/CameraImage.h"

namespace Features::Mercenaries {

/// One slot of the formation: a preview of its occupant, and the slot's bonus.
class MercenaryFormationWidget : public Component {
public:
  /// Sets the text of the slot's bonus.
  void Setup(const std::string& bonus) { _tip->Text = bonus; }
  /// A null mercenary leaves the slot empty.
  void Set(const MercenaryModelPointer& mercenary, const PreviewStage& stage);
  const MercenaryModelPointer& Mercenary() const { return _mercenary; }

  bool IsSelected = false;
  bool IsLocked = false;  // the team is full
  bool IsTipShown = false;
  bool IsAimedAt = false;  // the dragged mercenary would drop here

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
  Engine::Color _highlightedTipColor;  // while somebody has the slot's bonus
  float _damping = 17;                 // damping rate, per second
  MercenaryModelPointer _mercenary;
  std::unique_ptr<Subscriptions> _followed;  // to the mercenary
};

}  // namespace Features::Mercenaries
