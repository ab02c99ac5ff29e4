#pragma once
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Task.h"
#include "rendering/decals/Decal.h"

namespace Features::Death {

/// A splash of blood that spreads on the ground, stays for a while and dries up. Its template has a `MeshFilter`, which
/// it fills itself.
class BloodDecal : public Rendering::Decal {
public:
  /// Projects onto the ground below, rotated by `yaw` degrees. Completes when the decal has faded out.
  Task<> Play(float yaw);
  /// The same with a callback at the end. A second call restarts the effect, and the first callback is never called.
  void Play(std::function<void()> onStop, float yaw);

  RECORD(_layers, _renderer, _fadeIn, _lifetime, _fadeOut)

protected:
  void Created() override;
  void SetupDecal() override;

private:
  void TurnTo(float yaw);
  Task<> PlayAndCall(std::function<void()> onStop, float yaw);
  /// The alpha cutoff: at 1 the whole decal is cut away.
  void SetCutoff(float cutoff);
  Task<> FadeCutoff(float from, float to, float seconds);

  Handle<Renderer> _renderer;
  float _fadeIn = 0.3f;
  float _lifetime = 8;  // with both fades
  float _fadeOut = 2;
  TaskHandle _routine;
};

}  // namespace Features::Death
