#include "ui/InterfaceClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "ui/camera/GameCamera.h"
#include "ui/charts/Charts.h"
#include "ui/charts/UIMesh.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/CameraImage.h"
#include "ui/controls/MercenaryButtonWidget.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/controls/TipWidget.h"
#include "ui/controls/TransformRotator.h"
#include "ui/dialogs/AcceptWindow.h"
#include "ui/dialogs/BetaEndWindow.h"
#include "ui/dialogs/BuyWindow.h"
#include "ui/dialogs/DialogWidgetReferenceContainer.h"
#include "ui/dialogs/PurchaseButton.h"
#include "ui/menu/MenuUIReferenceContainer.h"
#include "ui/notifications/DemoLevelUpWidget.h"
#include "ui/notifications/NotificationsContainer.h"
#include "ui/settings/SettingsButtonWidget.h"
#include "ui/settings/SettingsWindow.h"
#include "ui/tutorial/TutorialButton.h"
#include "ui/tutorial/TutorialWindow.h"

namespace Features {

void AddInterfaceClasses() {
  ComponentClasses::Add<Camera::GameCamera>();
  ComponentClasses::Add<UIControls::AdvancedButton>();
  ComponentClasses::Add<UIControls::CameraImage>();
  ComponentClasses::Add<UIControls::MercenaryButtonWidget>();
  ComponentClasses::Add<UIControls::TabGroupWidget>();
  ComponentClasses::Add<UIControls::TipWidget>();
  ComponentClasses::Add<UIControls::TransformRotator>();
  ComponentClasses::Add<UniversalAccept::AcceptWindow>();
  ComponentClasses::Add<UniversalAccept::BuyWindow>();
  ComponentClasses::Add<UniversalAccept::PurchaseButton>();
  ComponentClasses::Add<Items::Views::InventoryItemWidget>();
  ComponentClasses::Add<Items::Views::InventoryItemDragWidget>();
  ComponentClasses::Add<Tutorial::TutorialButton>();
  ComponentClasses::Add<Tutorial::TutorialWindow>();
  ComponentClasses::Add<Tutorial::TutorialWidget>();
  ComponentClasses::Add<Tutorial::TutorialTextWidget>();
  ComponentClasses::Add<Tutorial::TutorialDotWidget>();
  ComponentClasses::Add<Notifications::NotificationsContainer>();
  ComponentClasses::Add<Notifications::NotificationWidget>();
  ComponentClasses::Add<Dialogs::DialogWidgetReferenceContainer>();
  ComponentClasses::Add<Beta::BetaEndWindow>();
  ComponentClasses::Add<Level::DemoLevelUpWidget>();
  ComponentClasses::Add<Menu::MenuUIReferenceContainer>();
  ComponentClasses::Add<Settings::SettingsButtonWidget>();
  ComponentClasses::Add<Settings::SettingsWindow>();
  ComponentClasses::Add<Settings::SettingSwitchWidget>();
  ComponentClasses::Add<UI::UIMesh>();
  ComponentClasses::Add<UI::VignetteWidget>();
  ComponentClasses::Add<UI::UIStats>();
  ComponentClasses::Add<UI::UIStatsFill>();
  ComponentClasses::Add<UI::UILineRenderer>();
}

}  // namespace Features
