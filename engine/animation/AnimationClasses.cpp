/*
 * Registers the animation components and teaches the asset system to load animator controllers
 * from their JSON files.
 */
#include "engine/animation/AnimationClasses.h"

#include "engine/animation/AnimatorInstanced.h"
#include "engine/animation/IKController.h"
#include "engine/assets/Model.h"
#include "engine/scene/ComponentClasses.h"

namespace Engine {

void AddAnimationClasses() {
  ComponentClasses::Add<Animator>();
  ComponentClasses::Add<EngineAnimator>();
  ComponentClasses::Add<AnimatorInstanced>();
  ComponentClasses::Add<IKController>();

  Assets::AddKind<AnimatorController>(
      "animator controller",
      [](const AssetFiles& files, const std::string& path) -> std::unique_ptr<AnimatorController> {
        const AssetFile* file = files.Find(path, {".animator.json"});
        // No matching file gives null instead of an exception.
        if (!file) return nullptr;
        // The parser calls this for the clips a controller names, so loading a controller can load
        // its clips as well.
        auto clips = [](const std::string& clip) { return Assets::Load<AnimationClip>(clip); };
        return std::make_unique<AnimatorController>(ParseAnimatorController(file->Read(), clips));
      },
      Assets::ReadOn::MainThread);
}

}  // namespace Engine
