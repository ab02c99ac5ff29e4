#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "skills/learning/SkillModel.h"
#include "skills/windows/DraggableSkillWidget.h"
#include "skills/windows/SimpleSkillWidget.h"

namespace Features::Player::Skills::Views {

using Model::IReadOnlySkillModel;

/// A skill in its tree, which shows how far the hero is with it. A touch asks about it, a drag lays it into a slot.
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
  Handle<SceneObject> _selectedRoot;  // it lies in a slot
  Handle<SceneObject> _lockedRoot;    // nobody can learn it for now
  Handle<SceneObject> _way;           // from the skill that has to be learned before
  Handle<SceneObject> _openedWay;

  IReadOnlySkillModel* _model = nullptr;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Views
