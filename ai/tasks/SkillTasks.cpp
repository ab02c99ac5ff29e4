/*
 * Gates and launches casts through one shared flag: the condition refuses while a cast runs, and
 * the coroutine holds the flag until the cast ends.
 */
#include "ai/tasks/SkillTasks.h"

#include "engine/base/AtEnd.h"

namespace Features::AI {

TaskResult CanUseSkill::Tick(float) {
  bool canUse = !_skill.SkillInProgress && _owner.Controller.SkillsEnabled &&
                _skillsService.HasActiveSkill(_owner.Unit.Id, _skill.SkillId) &&
                _skillsService.GetIsAvailable(_owner.Unit.Id, _skill.SkillId);
  return canUse ? TaskResult::Success : TaskResult::Failure;
}

TaskResult StartUseSkillTask::Tick(float) {
  _tasks.Run(Use());
  return TaskResult::Success;
}

Engine::Task<> StartUseSkillTask::Use() {
  _skill.SkillInProgress = true;
  // Clears the flag on every way out, also when UseSkill throws; otherwise CanUseSkill would fail
  // from then on.
  AtEnd end([this] { _skill.SkillInProgress = false; });
  Engine::Task<> use = _skillsService.UseSkill(_owner.Unit.Id, _skill.SkillId);
  co_await use;
}

}  // namespace Features::AI
