#pragma once
#include "skills/learning/IReadOnlySkillsModel.h"
#include "skills/windows/DraggableSkillWidget.h"
#include "skills/windows/SimpleSkillWidget.h"

namespace Features::Player::Skills::Views {

using Model::IReadOnlySkillModel;
using Model::IReadOnlySkillsModel;

/// One of the hero's slots and the skill in it, which can be dragged to another slot.
class TechTreeSlotWidget : public DraggableSkillWidget, public HoverHandler {
public:
  Event<> PointerEnter;
  Event<> PointerExit;

  void Setup(const IReadOnlySkillsModel& skillsModel, SkillType type, int32_t index);
  /// Glows while a skill is dragged that the slot would take.
  void SetWanting(bool isWanting) { _wantingRoot->SetActive(isWanting); }

  void OnPointerEnter(const PointerEvent&) override { PointerEnter.RaiseGuarded("finger over a slot"); }
  void OnPointerExit(const PointerEvent&) override { PointerExit.RaiseGuarded("finger off a slot"); }

  RECORD(_picture, _wantingRoot)

private:
  void Refresh();

  Handle<SimpleSkillWidget> _picture;
  Handle<SceneObject> _wantingRoot;

  const IReadOnlySkillsModel* _skillsModel = nullptr;
  SkillType _type{};
  int32_t _index = 0;
  Subscriptions _subscriptions;
};

/// The skill in a slot, or none.
IReadOnlySkillModel* FindInSlot(const IReadOnlySkillsModel& skillsModel, SkillType type, int32_t index);

}  // namespace Features::Player::Skills::Views
