#pragma once
#include "engine/render/particles/TrailRenderer.h"
#include "engine/tasks/Task.h"

namespace Features::Player {

/// The model of an arrow, a bolt or a ball of fire. It flies where it points.
class ProjectileView : public Component {
public:
  RECORD(_trails)

protected:
  void Enabled() override { ClearTrails(); }
  void Disabled() override { ClearTrails(); }

private:
  void ClearTrails() {
    for (auto& trail : _trails) trail->Clear();
  }

  std::vector<Handle<TrailRenderer>> _trails;
};

/// Stops the projectiles of one team's enemies. Its collider is on the same object.
class ProjectileBlockerView : public Component {
public:
  RECORD()

  /// Appears.
  virtual void Play() {}
  /// Vanishes. Completes when nothing is visible any more.
  virtual Task<> Stop() { co_return; }
};

}  // namespace Features::Player
