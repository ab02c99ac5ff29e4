#include "quests/QuestHUD.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Quests {

DESCRIBE(QuestHUDObjectiveWidget)
DESCRIBE(QuestHUDWidget)
DESCRIBE(QuestHUD)

void QuestHUDObjectiveWidget::Created() {
  _defaultColor = _text->Tint;
  _defaultFontStyle = _text->Style;
}

void QuestHUDObjectiveWidget::Setup(const SetupData& objective) {
  _text->Text = objective.Description;
  _text->Tint = objective.Complete ? _completeColor : _defaultColor;
  _text->Style = objective.Complete ? _defaultFontStyle | FontStyle::Strikethrough : _defaultFontStyle;
  _done->SetActive(objective.Complete);
  _notDone->SetActive(!objective.Complete);
}

void QuestHUDWidget::Setup(const SetupData& quest) {
  _name->Text = quest.Name;
  for (const auto& objective : quest.Objectives) {
    auto& widget = Instantiate(*_objectiveWidgetPrefab, *_objectivesRoot);
    widget.Setup(objective);
    _objectiveWidgets[objective.Id] = widget;
  }
}

void QuestHUDWidget::UpdateObjective(const QuestHUDObjectiveWidget::SetupData& objective) {
  auto widget = _objectiveWidgets.find(objective.Id);
  if (widget != _objectiveWidgets.end()) widget->second->Setup(objective);
}

void QuestHUD::Add(const QuestHUDWidget::SetupData& quest) {
  if (_quests.contains(quest.Id)) return;
  auto& widget = Instantiate(*_questWidgetPrefab, *_questsRoot);
  widget.Setup(quest);
  _quests[quest.Id] = widget;
}

void QuestHUD::Remove(const Text& questId) {
  auto quest = _quests.find(questId);
  if (quest == _quests.end()) return;
  quest->second->GetObject().Destroy();
  _quests.erase(quest);
}

void QuestHUD::UpdateObjective(const Text& questId, const QuestHUDObjectiveWidget::SetupData& objective) {
  auto quest = _quests.find(questId);
  if (quest == _quests.end()) return;
  quest->second->UpdateObjective(objective);
  quest->second->GetTransform().MoveFirst();
}

}  // namespace Features::Quests
