#pragma once
#include "engine/tasks/Tasks.h"
#include "quests/scripts/QuestScriptsFactory.h"
#include "units/dialogs/DialogsController.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::AddDialogScriptConfig;
using Network::Shared::Configs::Quests::StartDialogScriptConfig;

/// Somebody has something else to say than usual.
class AddDialogQuestScript : public QuestScriptOf<AddDialogScriptConfig> {
public:
  explicit AddDialogQuestScript(Dialogs::DialogsController& dialogsController)
      : _dialogsController(dialogsController) {}

  void Stop() override { _dialogsController.RemoveDialog(_unitId, _dialog); }

private:
  void OnRun(const AddDialogScriptConfig& config) override;

  Dialogs::DialogsController& _dialogsController;
  Text _unitId;
  std::shared_ptr<const Dialogs::DialogData> _dialog;
};

/// Somebody speaks to the hero by himself.
class StartDialogQuestScript : public QuestScriptOf<StartDialogScriptConfig> {
public:
  StartDialogQuestScript(const Units::UnitsService& unitsService, Dialogs::DialogsController& dialogsController)
      : _unitsService(unitsService), _dialogsController(dialogsController) {}

  void Stop() override {}

private:
  void OnRun(const StartDialogScriptConfig& config) override;

  const Units::UnitsService& _unitsService;
  Dialogs::DialogsController& _dialogsController;
  Tasks _tasks;
};

}  // namespace Features::Quests
