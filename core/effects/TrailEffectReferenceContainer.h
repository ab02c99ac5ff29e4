#pragma once
#include "engine/base/Record.h"
#include "engine/render/particles/TrailRenderer.h"
#include "engine/scene/Handle.h"

namespace Core {

/// Stands on an effect that is a trail. Each time the effect is taken into use, its trail begins with the first frame,
/// when the effect has come to its place.
class TrailEffectReferenceContainer : public Component {
public:
  Engine::TrailRenderer& TrailRenderer() const { return *_trailRenderer; }

  RECORD(_trailRenderer)

protected:
  void Enabled() override;
  void Update() override;

private:
  Handle<Engine::TrailRenderer> _trailRenderer;
  bool _hasBegun = false;
};

}  // namespace Core
