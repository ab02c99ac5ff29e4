/*
 * Declares the script that plays a story cutscene with an NPC. `OnRun` hands the `Play` coroutine
 * to `_tasks`, and `Play` awaits `WalkTo` before the dialog. The services are kept by reference
 * and must outlive the script.
 */
#pragma once
#include "ai/tree/AIService.h"
#include "engine/tasks/Tasks.h"
#include "quests/scripts/QuestScriptsFactory.h"
#include "ui/builder/UIBuilderService.h"
#include "units/dialogs/DialogsController.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::RunStoryCinematicScriptConfig;
using Units::UnitId;

/// A cutscene: the HUD is hidden, AI is paused, the hero walks up to an NPC by himself, and their dialog plays.
class RunStoryCinematicQuestScript : public QuestScriptOf<RunStoryCinematicScriptConfig> {
public:
  RunStoryCinematicQuestScript(const Units::UnitsService& unitsService, UIBuilder::UIBuilderService& uiBuilderService,
                               AI::AIService& aiService,
                               const Player::HeroUnitSelectionService& heroUnitSelectionService,
                               Dialogs::DialogsController& dialogsController)
      : _unitsService(unitsService),
        _uiBuilderService(uiBuilderService),
        _aiService(aiService),
        _heroUnitSelectionService(heroUnitSelectionService),
        _dialogsController(dialogsController) {}

  // Doesn't cut the cutscene short: once begun, it plays on and restores the interface and AI by
  // itself.
  void Stop() override {}

private:
  void OnRun(const RunStoryCinematicScriptConfig& config) override { _tasks.Run(Play(config.NpcUnitId)); }
  // The coroutines take the id by value, so they don't depend on the configuration after `OnRun`
  // returns.
  Task<> Play(UnitId npcId);
  Task<> WalkTo(UnitId npcId);
  // Does nothing without a hero, so it can be called after he is gone.
  void SetWalking(bool isWalking) const;

  const Units::UnitsService& _unitsService;
  UIBuilder::UIBuilderService& _uiBuilderService;
  AI::AIService& _aiService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  Dialogs::DialogsController& _dialogsController;
  // Declared last, so it is destroyed before the fields that the coroutines use.
  Tasks _tasks;
};

}  // namespace Features::Quests
