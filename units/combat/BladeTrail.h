#pragma once
#include "engine/render/particles/TrailRenderer.h"

namespace Features::Player {

/// The band that a weapon draws through the air while it is swung; carried about, it draws none. A weapon has it from
/// the template Prefabs/Effects/Parts/Swing, at the middle of its blade.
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
