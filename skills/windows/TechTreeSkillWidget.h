#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "skills/learning/SkillModel.h"
#include "skills/windows/DraggableSkillWidget.h"
#include "skills/windows/SimpleSkillWidget.h"

namespace Features::Player::Skills::Views {

using Model::IReadOnlySkillModel;

/// A skill in its tree, showing the hero's progress in it. A tap opens its details, a drag puts it into a slot.
class TechTreeSkillWidget : public DraggableSkillWidget, public ClickHandler {
public:
  Event<> Clicked;

  void Setup(IReadOnlySkillModel& model);

  void OnPointerClick(const PointerEvent& event) override;

  RECORD(_picture, _name, _level, _levelRoot, _highestRoot, _openedFrame, _selectedRoot, _lockedRoot, _way, _openedWay)

private:
  void Refresh();

  Handle<SimpleSkillWidget> _picture;
  Handle<TextLabel> _name;
  Handle<TextLabel> _level;
  Handle<SceneObject> _levelRoot;
  Handle<SceneObject> _highestRoot;   // there is nothing left to learn
  Handle<SceneObject> _openedFrame;   // the hero has learned it
  Handle<SceneObject> _selectedRoot;  // it is in a slot
  Handle<SceneObject> _lockedRoot;    // not AvailableInBeta
  Handle<SceneObject> _way;           // the link from its prerequisite
  Handle<SceneObject> _openedWay;

  IReadOnlySkillModel* _model = nullptr;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Views
