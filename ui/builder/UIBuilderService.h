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
  /// Whether more than one finger counts.
  bool SupportMultitouch = false;
  /// The window covers the whole screen: the world behind it is not drawn.
  bool FullScreen = false;
  /// Widgets that make room for the window.
  std::vector<WidgetGroup> Hides = {};
  /// Widgets that come with the window, such as the player's money.
  std::vector<WidgetGroup> Shows = {};
  /// As what the window is reported when it opens and closes.
  std::optional<Core::WindowType> Reports = {};
};

/// Puts widgets and windows on the screen, each by the name of its template:
///
///   _joystick = _uiBuilderService.BuildWidget<UIJoystick>("JoystickRect", WidgetGroup::HUD);
///   _window = _uiBuilderService.ShowWindow<MailWindow>("MailWindow", {.Mail = mail, .OnClose = [this] { Close(); }});
///
/// Widgets stay for as long as the scene. The scene has a builder of its own; the one of the whole program serves what
/// must be seen at any time.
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

  /// Fades a group in or out. It also holds for widgets that are built later.
  void SetWidgetGroupActive(WidgetGroup group, bool isActive);

  /// Shows a window from "Prefabs/UI/Windows" in place of the player's bars and the markers.
  template <class TWindow>
  TWindow& ShowWindow(std::string_view name, const typename TWindow::SetupData& setupData, int sortingOrder = 0,
                      WindowOptions options = {}) {
    TWindow& window = ShowModalWindow<TWindow>(name, setupData, sortingOrder, options);
    SetPlayGroupsActive(false);
    return window;
  }
  /// Shows a window over all that is there.
  template <class TWindow>
  TWindow& ShowModalWindow(std::string_view name, const typename TWindow::SetupData& setupData, int sortingOrder = 1,
                           WindowOptions options = {}) {
    const TWindow& original = Load<TWindow>("Windows", name);
    Engine::Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(sortingOrder);
    TWindow& window = Instantiate(original, canvas.GetTransform());
    try {
      window.Setup(setupData, canvas);
    } catch (...) {
      canvas.GetObject().Destroy();  // or it would lie over the game for good
      throw;
    }
    Open(window, options);
    return window;
  }

  /// Each hides what its counterpart has shown; the window fades out and is gone. A second call does nothing.
  void HideWindow(WindowBase& window);
  void HideModalWindow(WindowBase& window);

  bool IsAnyWindowOpened() const { return !_windows.empty(); }

  void Dispose();

private:
  /// How things were before a window was shown.
  struct WindowParameters {
    bool SupportMultiTouchBefore;
    bool FullScreenBefore;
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
  std::vector<WindowParameters> _windows;                 // that are open, the last one on top
  Tasks _tasks;
};

}  // namespace Features::UIBuilder
