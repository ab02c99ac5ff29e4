/*
 * Carries one drag from its start to the drop. StartDrag creates the icon, Update keeps it under
 * the finger, and SlotEnter and SlotExit record the target. EndDrag clears this state and then
 * reports the drop.
 */
#include "skills/windows/SkillDragNDropWidget.h"

#include "engine/input/Pointer.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Player::Skills::Views {

DESCRIBE(SkillDragNDropWidget)

bool SkillDragNDropWidget::FitsInto(SkillType type) const {
  return _currentSkill && _currentSkill->Type == type && _currentSkill->Level.Value() > 0 &&
         _currentSkill->AvailableInBeta;
}

void SkillDragNDropWidget::StartDrag(IReadOnlySkillModel& skill) {
  if (DragInProgress()) return;
  _currentSkill = &skill;
  _currentDragWidget = Instantiate(*_dragWidget, GetTransform());
  _currentDragWidget->Show(skill.Icon, skill.Type);
  // Places the new icon at once instead of waiting for the next frame.
  Update();
  Changed.Raise();
}

void SkillDragNDropWidget::StartSlotDrag(SkillType type, int32_t index) {
  if (IReadOnlySkillModel* skill = FindInSlot(*_skillsModel, type, index)) StartDrag(*skill);
}

void SkillDragNDropWidget::Update() {
  if (DragInProgress()) _currentDragWidget->GetTransform().SetPosition(Vector3(Pointer::Position(), 0));
}

void SkillDragNDropWidget::EndDrag(const PointerEvent& event) {
  // DraggableSkillWidget raises DragEnd after a plain tap too, when there is nothing to drop.
  if (!DragInProgress()) return;
  _currentDragWidget->GetObject().Destroy();
  // The id is copied and both fields are cleared before the events, so handlers of Changed already
  // see that no drag is in progress.
  const Text skillId = std::exchange(_currentSkill, nullptr)->Id;
  auto target = std::exchange(_targetSlot, std::nullopt);
  Changed.Raise();
  if (target && !event.IsCancelled) OnSkillDrop.Raise(skillId, target->first, target->second);
}

}  // namespace Features::Player::Skills::Views
