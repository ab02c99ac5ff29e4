#pragma once
#include "core/analytics/IAnalyticsService.h"
#include "core/helpers/CanvasBuilder.h"
#include "core/resources/ResourcesService.h"
#include "engine/scene/Template.h"
#include "ui/builder/WidgetBase.h"
#include "ui/builder/WidgetGroup.h"
#include "ui/builder/WindowBase.h"
#include "ui/camera/IGameCamera.h"

namespace Features::UIBuilder {

/// What the rest of the game does while a window is open.
struct WindowOptions {
  /// Whether multi-touch is enabled.
  bool SupportMultitouch = false;
  /// The window covers the whole screen: the world behind it is not drawn.
  bool FullScreen = false;
  /// Widget groups that are hidden while the window is open.
  std::vector<WidgetGroup> Hides = {};
  /// Widget groups that are shown with the window, such as the player's money.
  std::vector<WidgetGroup> Shows = {};
  /// The type that is reported when the window opens and closes.
  std::optional<Core::WindowType> Reports = {};
};

/// Puts widgets and windows on the screen, each by the name of its template:
///
///   _joystick = _uiBuilderService.BuildWidget<UIJoystick>("JoystickRect", WidgetGroup::HUD);
///   _window = _uiBuilderService.ShowWindow<MailWindow>("MailWindow", {.Mail = mail, .OnClose = [this] { Close(); }});
///
/// Widgets live as long as the scene. Each scene has its own builder; the application-wide one is for UI that must be
/// visible at any time.
class UIBuilderService {
public:
  UIBuilderService(ResourcesService& resourcesService, Camera::IGameCamera& gameCamera,
                   IAnalyticsService& analyticsService);

  /// A widget from "Prefabs/UI/Widgets". Widgets with a higher order lie on top; of equal ones, the one built later.
  template <class TWidget>
  TWidget& BuildWidget(std::string_view name, WidgetGroup group, int sortingOrder = 0) {
    return static_cast<TWidget&>(AddWidget(Load<TWidget>("Widgets", name), group, sortingOrder));
  }
  template <class TWidget>
  TWidget& BuildWidget(std::string_view name, WidgetGroup group, const typename TWidget::SetupData& setupData,
                       int sortingOrder = 0) {
    TWidget& widget = BuildWidget<TWidget>(name, group, sortingOrder);
    widget.Setup(setupData);
    return widget;
  }

  /// Fades a group in or out. This also applies to widgets that are built later.
  void SetWidgetGroupActive(WidgetGroup group, bool isActive);

  /// Shows a window from "Prefabs/UI/Windows" in place of the player's bars and the markers.
  template <class TWindow>
  TWindow& ShowWindow(std::string_view name, const typename TWindow::SetupData& setupData, int sortingOrder = 0,
                      WindowOptions options = {}) {
    TWindow& window = ShowModalWindow<TWindow>(name, setupData, sortingOrder, options);
    SetPlayGroupsActive(false);
    return window;
  }
  /// Shows a window on top of the existing UI.
  template <class TWindow>
  TWindow& ShowModalWindow(std::string_view name, const typename TWindow::SetupData& setupData, int sortingOrder = 1,
                           WindowOptions options = {}) {
    const TWindow& original = Load<TWindow>("Windows", name);
    Engine::Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(sortingOrder);
    TWindow& window = Instantiate(original, canvas.GetTransform());
    try {
      window.Setup(setupData, canvas);
    } catch (...) {
      canvas.GetObject().Destroy();  // or it would cover the game permanently
      throw;
    }
    Open(window, options);
    return window;
  }

  /// Each hides a window shown by its Show counterpart: it fades out and is destroyed. A second call does nothing.
  void HideWindow(WindowBase& window);
  void HideModalWindow(WindowBase& window);

  bool IsAnyWindowOpened() const { return !_windows.empty(); }

  void Dispose();

private:
  /// The state before a window was shown.
  struct WindowParameters {
    bool SupportMultiTouchBefore;
    bool RenderingLayersBefore;
  };

  template <class T>
  const T& Load(std::string_view folder, std::string_view name) {
    return _resourcesService.NeedResource<T>(fmt::format("Prefabs/UI/{}/{}", folder, name));
  }

  WidgetBase& AddWidget(const WidgetBase& original, WidgetGroup group, int sortingOrder);
  Engine::Canvas& FindCanvas(int sortingOrder);
  void Open(WindowBase& window, const WindowOptions& options);
  Task<> Appear(Handle<WindowBase> window, bool isFullScreen);
  void SetPlayGroupsActive(bool areActive);

  ResourcesService& _resourcesService;
  Camera::IGameCamera& _gameCamera;
  IAnalyticsService& _analyticsService;
  std::map<WidgetGroup, std::vector<Handle<WidgetBase>>> _widgetsGroups;  // in the order of building
  std::set<WidgetGroup> _hiddenGroups;
  std::map<int, Handle<Engine::Canvas>> _widgetCanvases;  // by sorting order
  std::vector<WindowParameters> _windows;                 // the open ones, the topmost last
  Tasks _tasks;
};

}  // namespace Features::UIBuilder
