/*
 * Plays a cutscene as one coroutine: it hides the interface, rests AI, walks the hero to the NPC
 * and starts their dialog. Guards in the coroutine's scope undo each change when it ends, in
 * reverse order, so AI resumes before the interface returns.
 */
#include "quests/scripts/RunStoryCinematicQuestScript.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/base/Log.h"
#include "engine/tasks/Clock.h"
#include "units/registry/ControlLock.h"

namespace Features::Quests {

using Units::IUnitController;

Task<> RunStoryCinematicQuestScript::Play(UnitId npcId) {
  // Checked before anything is hidden, so there is nothing to restore.
  if (!_unitsService.GetUnitSpawned(npcId)) {
    Log::Info("Unit {} not spawned", npcId);
    co_return;
  }
  auto showPlay = [this](bool isShown) {
    using enum UIBuilder::WidgetGroup;
    for (auto group : {HUD, ActionSlots, Markers, Belt, Mercenaries})
      _uiBuilderService.SetWidgetGroupActive(group, isShown);
  };
  showPlay(false);
  AtEnd goOn([&] { showPlay(true); });
  AI::MindsRest rest(_aiService);

  co_await Delay(2);
  {
    // The inner block releases the lock after the walk and the short pause, before the dialog
    // starts.
    Units::ControlLock led(_unitsService, _heroUnitSelectionService.SelectedHeroId(),
                           {&IUnitController::UpdateMovement, &IUnitController::MovementEnabled});
    co_await WalkTo(npcId);
    co_await Delay(1);
  }
  co_await _dialogsController.StartDialogWith(npcId);
}

Task<> RunStoryCinematicQuestScript::WalkTo(UnitId npcId) {
  constexpr float Near = 2.5f;
  constexpr float LongestWalk = 10;  // seconds; then he talks from where he stands
  float end = Clock::Time() + LongestWalk;
  SetWalking(true);
  // Resets the animation however the walk ends: on arrival, on timeout or when a unit is gone.
  AtEnd stand([this] { SetWalking(false); });
  while (Clock::Time() < end) {
    // Looked up again in each frame, since either unit may disappear between frames.
    auto hero = _heroUnitSelectionService.Hero();
    auto npc = _unitsService.TryGetUnit(npcId);
    if (!hero || !npc) break;
    Transform& body = hero->View.GetTransform();
    Vector3 way = npc->Position() - body.Position();
    // The distance includes height: 2.4 along the ground and 1 up make 2.6, so he still walks on.
    if (glm::length(way) <= Near) break;
    body.SetForward(OnGround(way));
    // Scaled by the frame's time, so the pace doesn't depend on the frame rate: speed 4 and a
    // frame of 0.02 s give a step of 0.08.
    hero->View.Agent().Move(body.Forward() * hero->Stats[Units::StatId::MoveSpeed].Value() * Clock::Delta());
    co_await NextFrame();
  }
}

void RunStoryCinematicQuestScript::SetWalking(bool isWalking) const {
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return;
  AnimatorProxy& animator = hero->View.AnimatorProxy();
  animator.SetBool(animator.GetPropertyId("Walking"), isWalking);
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::RunStoryCinematicQuestScript>;
