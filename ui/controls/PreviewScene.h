#pragma once
#include "engine/scene/Scenes.h"

namespace Features::UIControls {

/// A small scene that stands beside the open one for as long as this does: the stage on which a window shows a figure.
/// Its objects lie in the layer "Preview", which the cameras of the world leave out, and only lights of that layer
/// shine there.
class PreviewScene {
public:
  /// Its objects stand at the end of the frame.
  explicit PreviewScene(const std::string& name) : _scene(Scenes::LoadBeside(name)) {}
  ~PreviewScene() {
    if (_scene) Scenes::Unload(_scene);
  }
  PreviewScene(const PreviewScene&) = delete;
  PreviewScene& operator=(const PreviewScene&) = delete;

  /// The first component of this class in this very scene; none until it stands. Another window may have a scene of the
  /// same name.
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
