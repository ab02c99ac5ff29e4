/*
 * Keeps the quests in display order and shortens them until they fit the height of the list.
 * QuestHUD finds a quest by its id and hands changes to its widget, which holds the ids of open
 * goals; a quest is done when none is left. Changes to the list only clear _fittedHeight, and the
 * next Update calls FitIn, so several changes in one frame cost one layout.
 */
#include "quests/QuestHUD.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"

namespace Features::Quests {

DESCRIBE(QuestHUDObjectiveWidget)
DESCRIBE(QuestHUDWidget)
DESCRIBE(QuestHUD)

void QuestHUDObjectiveWidget::Created() {
  // Setup overwrites colour and style, so the original look is kept for goals that aren't
  // complete.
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
  // The closing line is an objective widget too, set up as a complete goal with the quest's name.
  _done->Setup({quest.Id, quest.Name, true});
  for (const auto& objective : quest.Objectives) {
    // Stored before UpdateObjective runs, which ignores ids that it can't find. A quest without
    // objectives leaves _open empty and counts as done.
    _objectiveWidgets[objective.Id] = Instantiate(*_objectiveWidgetPrefab, *_objectivesRoot);
    UpdateObjective(objective);
  }
}

void QuestHUDWidget::UpdateObjective(const QuestHUDObjectiveWidget::SetupData& objective) {
  auto widget = _objectiveWidgets.find(objective.Id);
  if (widget == _objectiveWidgets.end()) return;
  widget->second->Setup(objective);
  if (objective.Complete)
    _open.erase(objective.Id);
  else
    _open.insert(objective.Id);
}

void QuestHUDWidget::Show(Goals goals) {
  _done->GetObject().SetActive(IsDone());
  _name->GetObject().SetActive(!IsDone());
  for (const auto& [id, widget] : _objectiveWidgets)
    widget->GetObject().SetActive(!IsDone() && (goals == Goals::All || (goals == Goals::Open && _open.contains(id))));
}

void QuestHUDWidget::MakeWay(const Rect& stick) {
  constexpr float Rate = 10;
  bool isBelow = RectTransform::Of(GetObject()).BoxOnScreen().Overlaps(stick);
  // Only the alpha changes, so the quest keeps its room in the list while it is faded.
  _group->Alpha = Damp(_group->Alpha, isBelow ? 0.0f : 1.0f, Rate, Clock::RealDelta());
}

void QuestHUD::Add(const QuestHUDWidget::SetupData& quest) {
  if (Find(quest.Id) != _quests.end()) return;
  auto& widget = Instantiate(*_questWidgetPrefab, _lines->GetTransform());
  widget.Setup(quest);
  Place({quest.Id, widget, quest.ShowPriority}, _quests.end());
}

void QuestHUD::Place(const Entry& quest, std::vector<Entry>::iterator place) {
  auto firstDone = std::ranges::find_if(_quests, [](const Entry& other) { return other.Widget->IsDone(); });
  // Keeps open quests ahead of done ones. In a list of open A and done B, an open quest meant for
  // the end lands between them, and so does a done one meant for the beginning.
  _quests.insert(quest.Widget->IsDone() ? std::max(place, firstDone) : std::min(place, firstDone), quest);
  _fittedHeight.reset();
}

void QuestHUD::Remove(const Text& questId) {
  auto quest = Find(questId);
  if (quest == _quests.end()) return;
  quest->Widget->GetObject().SetActive(false);  // takes no more room in this frame
  quest->Widget->GetObject().Destroy();
  _quests.erase(quest);
  _fittedHeight.reset();
}

void QuestHUD::UpdateObjective(const Text& questId, const QuestHUDObjectiveWidget::SetupData& objective) {
  auto quest = Find(questId);
  if (quest == _quests.end()) return;
  // A copy, because the erase below invalidates the iterator. The widget is updated before Place,
  // which asks whether the quest is done.
  Entry moved = *quest;
  moved.Widget->UpdateObjective(objective);
  _quests.erase(quest);
  Place(moved, _quests.begin());
}

void QuestHUD::Update() {
  float height = _lines->GetRect().Size().y;
  // An empty _fittedHeight differs from any height, so a changed list is fitted even when the
  // height is the same.
  if (_fittedHeight != height) FitIn(height);
  if (!_stick) _stick = Scenes::FindFirst<Player::UIJoystick>();
  for (const Entry& quest : _quests) quest.Widget->MakeWay(_stick ? _stick->BoxOnScreen() : Rect());
}

void QuestHUD::FitIn(float height) {
  _fittedHeight = height;
  // Runs backwards because each quest is moved to the front: C, then B, then A ends as A, B, C.
  // All are shown whole again, as shortening starts from there.
  for (size_t i = _quests.size(); i-- > 0;) {
    QuestHUDWidget& quest = *_quests[i].Widget;
    quest.GetTransform().MoveFirst();
    quest.GetObject().SetActive(true);
    quest.Show(QuestHUDWidget::Goals::All);
  }
  Layout::RebuildNow(_lines->GetRect());  // so that each text knows where its lines break
  std::vector<Entry> ranked = _quests;
  // Stable, so among equal priorities the quest further down the list shrinks first.
  std::ranges::stable_sort(ranked, std::greater(), &Entry::ShowPriority);
  auto shorten = [&](auto change) {
    // Measures before each step and stops as soon as the list fits. Of three quests, indexes 2 and
    // 1 may change; index 0, the highest priority, never does.
    for (size_t i = ranked.size(); i-- > 1 && _lines->PreferredSize().y > height;) change(*ranked[i].Widget);
  };
  shorten([](QuestHUDWidget& quest) { quest.Show(QuestHUDWidget::Goals::Open); });
  shorten([](QuestHUDWidget& quest) { quest.GetObject().SetActive(!quest.IsDone()); });
  shorten([](QuestHUDWidget& quest) { quest.Show(QuestHUDWidget::Goals::None); });
}

}  // namespace Features::Quests
