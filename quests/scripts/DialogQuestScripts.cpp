/*
 * Lets a quest add a dialog to a unit or start one at once. The first script only registers its
 * dialog and returns, while the second runs a coroutine that lasts until the dialog is over.
 */
#include "quests/scripts/DialogQuestScripts.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"

namespace Features::Quests {

void AddDialogQuestScript::OnRun(const AddDialogScriptConfig& config) {
  _unitId = config.UnitId;
  // The script makes its own dialog object and keeps the pointer, because `Stop` must pass the
  // same one to remove it.
  _dialog = std::make_shared<const Dialogs::DialogData>(config.Dialog);
  _dialogsController.AddDialog(_unitId, _dialog);
}

void StartDialogQuestScript::OnRun(const StartDialogScriptConfig& config) {
  if (!_unitsService.GetUnitSpawned(config.UnitId)) return Log::Info("Unit {} not spawned", config.UnitId);
  _tasks.Run(Talk(config.UnitId));
}

Task<> StartDialogQuestScript::Talk(Units::UnitId unitId) {
  // Lives in the coroutine's frame, so AI rests until the dialog ends, and also resumes if it ends
  // with an exception.
  AI::MindsRest rest(_aiService);
  co_await _dialogsController.StartDialogWith(unitId);
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::AddDialogQuestScript>;
template struct Core::Service<Features::Quests::StartDialogQuestScript>;
