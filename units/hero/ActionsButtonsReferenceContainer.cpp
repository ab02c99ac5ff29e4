#include "units/hero/ActionsButtonsReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Features::Player {

DESCRIBE(ActionWidget)
DESCRIBE(SkillSlotWidget)
DESCRIBE(ActionsButtonsReferenceContainer)

void SkillSlotWidget::SetAvailable(bool isAvailable) {
  static const PropertyId grayscale("_Grayscale");
  if (std::exchange(_isAvailable, isAvailable) != isAvailable)
    _icon->OwnMaterial()->SetFloat(grayscale, isAvailable ? 0 : 1);
}

void ActionsButtonsReferenceContainer::OnHidden() {
  _attackAction->Button().LetGo();
  _interactionAction->Button().LetGo();
  for (const auto& slot : _spellActions) slot->Button().LetGo();
}

}  // namespace Features::Player
