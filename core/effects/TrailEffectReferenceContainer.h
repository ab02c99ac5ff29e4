#pragma once
#include "engine/base/Record.h"
#include "engine/render/particles/TrailRenderer.h"
#include "engine/scene/Handle.h"

namespace Core {

/// The component of a trail effect. Each time the effect is enabled, its trail starts with the first update, when the
/// effect has been positioned.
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
