#include "ui/InterfaceClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "ui/camera/GameCamera.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/MercenaryButtonWidget.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/controls/TipWidget.h"
#include "ui/dialogs/AcceptWindow.h"
#include "ui/dialogs/PurchaseButton.h"

namespace Features {

void AddInterfaceClasses() {
  ComponentClasses::Add<Camera::GameCamera>();
  ComponentClasses::Add<UIControls::AdvancedButton>();
  ComponentClasses::Add<UIControls::MercenaryButtonWidget>();
  ComponentClasses::Add<UIControls::TabGroupWidget>();
  ComponentClasses::Add<UIControls::TipWidget>();
  ComponentClasses::Add<UniversalAccept::AcceptWindow>();
  ComponentClasses::Add<UniversalAccept::PurchaseButton>();
}

}  // namespace Features
