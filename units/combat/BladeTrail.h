#pragma once
#include "engine/render/particles/TrailRenderer.h"

namespace Features::Player {

/// The trail that a weapon leaves while it is swung, but not while it is only carried. A weapon gets it from the
/// template Prefabs/Effects/Parts/Swing, at the middle of its blade.
class BladeTrail : public Component {
public:
  RECORD(_trail)

protected:
  void Enabled() override;
  void LateUpdate() override;

private:
  Vector3 PlaceBesideBearer() const;

  Handle<TrailRenderer> _trail;
  Vector3 _place{0};
};

}  // namespace Features::Player
