#include "ui/gallery/Gallery.h"

#include "core/pictures/Pictures.h"

namespace Features::UIBuilder {

void Gallery::Add(const std::string& name, const Show& show) {
  Pictures::Add(name, [show] { Open(show, false); });
  Pictures::Add(name + ".ru", [show] { Open(show, true); });
}

void Gallery::Open(const Show& show, bool isRussian) {
  auto& camera = SceneObject::Make("Camera").Add<Engine::Camera>();
  camera.ClearColor = ParseColor("#5b6b45");
  auto& gallery = SceneObject::Make("Gallery").Add<Gallery>();
  gallery._isRussian = isRussian;
  show(gallery);
}

}  // namespace Features::UIBuilder
