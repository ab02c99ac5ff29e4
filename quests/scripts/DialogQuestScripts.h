/*
 * Declares the two dialog scripts of quests. Both get their work through `OnRun` and act on the
 * same dialogs controller, but they end differently: one has to take its dialog back, the other
 * leaves nothing to undo.
 */
#pragma once
#include "ai/tree/AIService.h"
#include "engine/tasks/Tasks.h"
#include "quests/scripts/QuestScriptsFactory.h"
#include "units/dialogs/DialogsController.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::AddDialogScriptConfig;
using Network::Shared::Configs::Quests::StartDialogScriptConfig;

/// Gives a unit a quest dialog that takes precedence over its usual one.
class AddDialogQuestScript : public QuestScriptOf<AddDialogScriptConfig> {
public:
  explicit AddDialogQuestScript(Dialogs::DialogsController& dialogsController)
      : _dialogsController(dialogsController) {}

  // Relies on `_unitId` and `_dialog` as `OnRun` set them, so it is meant to follow a run.
  void Stop() override { _dialogsController.RemoveDialog(_unitId, _dialog); }

private:
  void OnRun(const AddDialogScriptConfig& config) override;

  Dialogs::DialogsController& _dialogsController;
  Text _unitId;
  std::shared_ptr<const Dialogs::DialogData> _dialog;
};

/// Starts a unit's dialog without the player's input. AI is paused meanwhile.
class StartDialogQuestScript : public QuestScriptOf<StartDialogScriptConfig> {
public:
  StartDialogQuestScript(const Units::UnitsService& unitsService, Dialogs::DialogsController& dialogsController,
                         AI::AIService& aiService)
      : _unitsService(unitsService), _dialogsController(dialogsController), _aiService(aiService) {}

  // Nothing to undo: a dialog that has begun plays on to its end, even if the objective is
  // completed meanwhile.
  void Stop() override {}

private:
  void OnRun(const StartDialogScriptConfig& config) override;
  // Takes the id by value, since a coroutine can outlive the argument of its caller.
  Task<> Talk(Units::UnitId unitId);

  const Units::UnitsService& _unitsService;
  Dialogs::DialogsController& _dialogsController;
  AI::AIService& _aiService;
  // Declared last, so it is destroyed before the other fields, which `Talk` uses.
  Tasks _tasks;
};

}  // namespace Features::Quests
