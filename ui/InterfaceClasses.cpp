#include "ui/InterfaceClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "ui/camera/GameCamera.h"
#include "ui/controls/AdvancedButton.h"

namespace Features {

void AddInterfaceClasses() {
  ComponentClasses::Add<Camera::GameCamera>();
  ComponentClasses::Add<UIControls::AdvancedButton>();
}

}  // namespace Features
