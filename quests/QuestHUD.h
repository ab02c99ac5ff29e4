#pragma once
#include "engine/base/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/layout/LineLayout.h"
#include "units/hero/UIJoystick.h"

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

/// One quest with its goals. Once all are reached, a single line is left of it.
class QuestHUDWidget : public Component {
public:
  struct SetupData {
    Text Id;
    std::string Name;
    std::vector<QuestHUDObjectiveWidget::SetupData> Objectives;
    float ShowPriority = 0;  // when room is short, lower ones shrink first
  };
  void Setup(const SetupData& quest);
  void UpdateObjective(const QuestHUDObjectiveWidget::SetupData& objective);

  enum class Goals { All, Open, None };
  void Show(Goals goals);
  bool IsDone() const { return _open.empty(); }
  /// Fades out while the joystick, given as a screen rectangle, overlaps it.
  void MakeWay(const Rect& stick);

  RECORD(_name, _objectiveWidgetPrefab, _objectivesRoot, _done, _group)

private:
  Handle<TextLabel> _name;
  const QuestHUDObjectiveWidget* _objectiveWidgetPrefab = nullptr;
  Handle<Transform> _objectivesRoot;
  Handle<CanvasGroup> _group;
  Handle<QuestHUDObjectiveWidget> _done;  // takes the place of all the others in the end
  std::map<Text, Handle<QuestHUDObjectiveWidget>> _objectiveWidgets;
  std::set<Text> _open;  // the goals that are not reached yet
};

/// The quest list below the hero's bars: the most recently advanced quest first, completed ones last. The quest of the
/// highest priority is always shown whole. When the list doesn't fit above the stick, the others give way, lowest
/// priority first: completed goals and quests are hidden, then open quests shrink to their titles.
class QuestHUD : public Component {
public:
  /// A quest that is there already stays as it is.
  void Add(const QuestHUDWidget::SetupData& quest);
  void Remove(const Text& questId);
  void UpdateObjective(const Text& questId, const QuestHUDObjectiveWidget::SetupData& objective);

  RECORD(_questWidgetPrefab, _lines)

protected:
  void Update() override;

private:
  struct Entry {
    Text Id;
    Handle<QuestHUDWidget> Widget;
    float ShowPriority;
  };
  std::vector<Entry>::iterator Find(const Text& questId) { return std::ranges::find(_quests, questId, &Entry::Id); }
  void Place(const Entry& quest, std::vector<Entry>::iterator place);
  void FitIn(float height);

  const QuestHUDWidget* _questWidgetPrefab = nullptr;
  Handle<ColumnLayout> _lines;
  Handle<Player::UIJoystick> _stick;
  std::vector<Entry> _quests;               // in display order
  std::optional<float> _fittedHeight = {};  // none when the list has changed since
};

}  // namespace Features::Quests
