#pragma once
#include "engine/scene/Scenes.h"

namespace Features::UIControls {

/// A small scene that is loaded beside the open one for the lifetime of this object: the stage on which a window shows
/// a model. Its objects are on the layer "Preview", which the world's cameras skip, and only lights of that layer
/// affect them.
class PreviewScene {
public:
  /// The scene's objects exist from the end of the frame.
  explicit PreviewScene(const std::string& name) : _scene(Scenes::LoadBeside(name)) {}
  ~PreviewScene() {
    if (_scene) Scenes::Unload(_scene);
  }
  PreviewScene(const PreviewScene&) = delete;
  PreviewScene& operator=(const PreviewScene&) = delete;

  /// The first component of this class in this instance of the scene; null until it has loaded. Another window may have
  /// a scene of the same name.
  template <class T>
  T* Find() const {
    if (_scene)
      for (Transform* root : _scene->Roots())
        if (T* found = root->GetObject().FindInChildren<T>()) return found;
    return nullptr;
  }

private:
  Handle<Scene> _scene;
};

}  // namespace Features::UIControls
