#pragma once
#include "skills/windows/TechTreeSlotWidget.h"

namespace Features::Player::Skills::Views {

/// Moves a skill's icon with the finger while it is dragged from its tree or a slot onto a slot.
class SkillDragNDropWidget : public Component {
public:
  /// A skill was dropped on a slot, even one of the wrong type.
  Event<Text, int32_t, SkillType> OnSkillDrop;
  /// A drag has begun or ended.
  Event<> Changed;

  void Setup(const IReadOnlySkillsModel& skillsModel) { _skillsModel = &skillsModel; }

  bool DragInProgress() const { return _currentSkill != nullptr; }
  /// Whether the dragged skill can go into a slot of this type.
  bool FitsInto(SkillType type) const;

  /// Does nothing while another skill is dragged.
  void StartDrag(IReadOnlySkillModel& skill);
  /// Starts dragging the skill in a slot, if there is one.
  void StartSlotDrag(SkillType type, int32_t index);
  void SlotEnter(SkillType type, int32_t index) { _targetSlot = {index, type}; }
  void SlotExit() { _targetSlot.reset(); }
  /// Drops the skill, unless the system cancelled the touch.
  void EndDrag(const PointerEvent& event);

  RECORD(_dragWidget)

protected:
  void Update() override;

private:
  const SimpleSkillWidget* _dragWidget = nullptr;

  const IReadOnlySkillsModel* _skillsModel = nullptr;
  IReadOnlySkillModel* _currentSkill = nullptr;
  Handle<SimpleSkillWidget> _currentDragWidget;
  std::optional<std::pair<int32_t, SkillType>> _targetSlot;  // under the finger
};

}  // namespace Features::Player::Skills::Views
