#include "core/frame/WorldUpdate.h"

#include "engine/platform/Application.h"

namespace Features::EngineWrappers {

WorldUpdate::WorldUpdate()
    : _update(Phase::Update, "OnUpdate", [this] { OnUpdate.RaiseGuarded("OnUpdate"); }),
      _fixedUpdate(Phase::FixedUpdate, "OnFixedUpdate", [this] { OnFixedUpdate.RaiseGuarded("OnFixedUpdate"); }),
      _lateUpdate(Phase::LateUpdate, "OnLateUpdate", [this] { OnLateUpdate.RaiseGuarded("OnLateUpdate"); }) {
  Application::FocusChanged().Subscribe(_subscriptions,
                                        [this](bool hasFocus) { OnAppFocus.RaiseGuarded("OnAppFocus", hasFocus); });
}

TaskHandle WorldUpdate::StartCoroutine(Tasks& owner, Task<> task) { return owner.Run(std::move(task)); }

void WorldUpdate::StopCoroutine(const TaskHandle& handle) { handle.Stop(); }

}  // namespace Features::EngineWrappers
