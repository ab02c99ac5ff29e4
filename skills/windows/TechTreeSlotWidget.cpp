#include "skills/windows/TechTreeSlotWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Player::Skills::Views {

DESCRIBE(TechTreeSlotWidget)

IReadOnlySkillModel* FindInSlot(const IReadOnlySkillsModel& skillsModel, SkillType type, int32_t index) {
  for (const auto& skill : skillsModel.Skills())
    if (skill->Type == type && skill->SlotIndex.Value() == index) return skill.get();
  return nullptr;
}

void TechTreeSlotWidget::Setup(const IReadOnlySkillsModel& skillsModel, SkillType type, int32_t index) {
  _skillsModel = &skillsModel;
  _type = type;
  _index = index;
  for (const auto& skill : skillsModel.Skills())
    skill->SlotIndex.OnChange().Subscribe(_subscriptions, [this](const auto&) { Refresh(); });
  Refresh();
}

void TechTreeSlotWidget::Refresh() {
  IReadOnlySkillModel* skill = FindInSlot(*_skillsModel, _type, _index);
  _picture->Show(skill ? skill->Icon : nullptr, _type);
}

}  // namespace Features::Player::Skills::Views
