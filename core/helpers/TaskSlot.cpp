/*
 * Delays a callback by two frames in a task of the owner, so the call is lost if that task is
 * stopped first.
 */
#include "core/helpers/TaskSlot.h"

namespace Core {
namespace {

Task<> CallInSecondFrame(std::function<void()> call) {
  co_await NextFrame();
  co_await NextFrame();
  call();
}

}  // namespace

TaskHandle SkipFrame(Tasks& owner, std::function<void()> onComplete) {
  return owner.Run(CallInSecondFrame(std::move(onComplete)));
}

}  // namespace Core
