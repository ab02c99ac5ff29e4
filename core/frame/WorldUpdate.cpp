/*
 * Turns three frame phases and the application's focus changes into events for services. The
 * constructor makes all the connections, and their callbacks capture this, so the object must stay
 * at its address while they exist.
 */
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

}  // namespace Features::EngineWrappers
