#include "skills/windows/TechTreeSkillWidget.h"

#include "engine/scene/PartField.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Player::Skills::Views {

DESCRIBE(TechTreeSkillWidget)

void TechTreeSkillWidget::Setup(IReadOnlySkillModel& model) {
  _model = &model;
  _picture->Show(model.Icon, model.Type);
  _name->Text = model.Name;
  _lockedRoot->SetActive(!model.AvailableInBeta);
  _way->SetActive(!model.Config.PreviousSkill.IsNoneOrEmpty());
  auto refresh = [this](const auto&) { Refresh(); };
  model.Level.OnChange().Subscribe(_subscriptions, refresh);
  model.Opened.OnChange().Subscribe(_subscriptions, refresh);
  model.SlotIndex.OnChange().Subscribe(_subscriptions, refresh);
  Refresh();
}

void TechTreeSkillWidget::Refresh() {
  int32_t level = _model->Level.Value();
  bool isOpened = _model->Opened.Value();
  bool isOpen = isOpened && _model->AvailableInBeta;
  _picture->SetLook(!isOpen, isOpened ? 1 : 0.5f);
  _level->Text = fmt::format("{}", level);
  _levelRoot->SetActive(isOpen && level > 0);
  _highestRoot->SetActive(level >= _model->MaxLevel());
  _openedFrame->SetActive(level > 0);
  _selectedRoot->SetActive(_model->SlotIndex.Value().has_value());
  _openedWay->SetActive(isOpened);
}

void TechTreeSkillWidget::OnPointerClick(const PointerEvent&) {
  Sounds::PlayInterfaceSound("Sounds/Button");
  Clicked.RaiseGuarded("touch of a skill");
}

}  // namespace Features::Player::Skills::Views
