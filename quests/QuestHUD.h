#pragma once
#include "engine/base/Text.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Quests {

/// One goal of a quest: a line that is struck through once it is reached.
class QuestHUDObjectiveWidget : public Component {
public:
  struct SetupData {
    Text Id;
    std::string Description;
    bool Complete = false;
  };
  void Setup(const SetupData& objective);

  RECORD(_text, _completeColor, _done, _notDone)

protected:
  void Created() override;

private:
  Handle<TextLabel> _text;
  Color _completeColor;
  Handle<SceneObject> _done;
  Handle<SceneObject> _notDone;
  Color _defaultColor;
  FontStyle _defaultFontStyle{};
};

/// One quest with its goals.
class QuestHUDWidget : public Component {
public:
  struct SetupData {
    Text Id;
    std::string Name;
    std::vector<QuestHUDObjectiveWidget::SetupData> Objectives;
  };
  void Setup(const SetupData& quest);
  void UpdateObjective(const QuestHUDObjectiveWidget::SetupData& objective);

  RECORD(_name, _objectiveWidgetPrefab, _objectivesRoot)

private:
  Handle<TextLabel> _name;
  const QuestHUDObjectiveWidget* _objectiveWidgetPrefab = nullptr;
  Handle<Transform> _objectivesRoot;
  std::map<Text, Handle<QuestHUDObjectiveWidget>> _objectiveWidgets;
};

/// The player's quests below his bars. The one that has moved on last stands first.
class QuestHUD : public Component {
public:
  /// A quest that is there already stays as it is.
  void Add(const QuestHUDWidget::SetupData& quest);
  void Remove(const Text& questId);
  void UpdateObjective(const Text& questId, const QuestHUDObjectiveWidget::SetupData& objective);

  RECORD(_questWidgetPrefab, _questsRoot)

private:
  const QuestHUDWidget* _questWidgetPrefab = nullptr;
  Handle<Transform> _questsRoot;
  std::map<Text, Handle<QuestHUDWidget>> _quests;
};

}  // namespace Features::Quests
