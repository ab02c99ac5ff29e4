#include "ui/builder/UIBuilderService.h"

#include "core/container/Service.h"
#include "engine/input/Fingers.h"
#include "ui/animations/UIAnimations.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::UIBuilder {

namespace {

constexpr float GroupFadeTime = 0.2f;
constexpr float ShowTime = 0.05f;
constexpr float HideTime = 0.075f;

void SetTouchable(CanvasGroup& group, bool isTouchable) { group.Interactable = group.BlocksPointers = isTouchable; }

}  // namespace

UIBuilderService::UIBuilderService(ResourcesService& resourcesService,
                                   EngineWrappers::ICoroutineExecutor& coroutineExecutor,
                                   Camera::IGameCamera& gameCamera)
    : _resourcesService(resourcesService), _coroutineExecutor(coroutineExecutor), _gameCamera(gameCamera) {
  Fingers::SetMultiTouch(true);
}

WidgetBase& UIBuilderService::AddWidget(const WidgetBase& original, WidgetGroup group, int sortingOrder) {
  WidgetBase& widget = Instantiate(original, FindCanvas(sortingOrder).GetTransform());
  if (_hiddenGroups.contains(group)) {
    SetTouchable(widget.CanvasGroup(), false);
    widget.CanvasGroup().Alpha = 0;
    widget.OnHidden();
  }
  _widgetsGroups[group].emplace_back(widget);
  return widget;
}

Canvas& UIBuilderService::FindCanvas(int sortingOrder) {
  Handle<Engine::Canvas>& canvas = _widgetCanvases[sortingOrder];
  if (!canvas) {
    canvas = CanvasBuilder::BuildDefaultCanvas(sortingOrder);
    canvas->GetObject().SetName(fmt::format("WidgetCanvas{}", sortingOrder));
  }
  return *canvas;
}

void UIBuilderService::SetWidgetGroupActive(WidgetGroup group, bool isActive) {
  if (isActive)
    _hiddenGroups.erase(group);
  else
    _hiddenGroups.insert(group);

  for (const Handle<WidgetBase>& widget : _widgetsGroups[group]) {
    if (!widget) continue;
    SetTouchable(widget->CanvasGroup(), false);
    UIAnimations::Fade(widget->CanvasGroup(), _coroutineExecutor, _tasks, isActive ? 0 : 1, isActive ? 1 : 0,
                       GroupFadeTime, [widget, isActive] {
                         SetTouchable(widget->CanvasGroup(), isActive);
                         if (!isActive) widget->OnHidden();
                       });
  }
}

void UIBuilderService::SetPlayGroupsActive(bool areActive) {
  SetWidgetGroupActive(WidgetGroup::HUD, areActive);
  SetWidgetGroupActive(WidgetGroup::Markers, areActive);
}

void UIBuilderService::Open(WindowBase& window, WindowOptions options) {
  _windows.push_back({Fingers::MultiTouch(), _gameCamera.IsRenderingLayers()});
  Fingers::SetMultiTouch(options.SupportMultitouch);
  Sounds::PlayInterfaceSound("Sounds/WindowOpen");

  window.CanvasGroup().Interactable = false;
  window._fade = UIAnimations::Fade(window.CanvasGroup(), _coroutineExecutor, _tasks, 0, 1, ShowTime,
                                    [this, shown = Handle(window), options] {
                                      shown->CanvasGroup().Interactable = true;
                                      _gameCamera.SetRenderingLayers(!options.FullScreen);
                                      _gameCamera.SetPostprocessingEnabled(!options.FullScreen);
                                    });
}

void UIBuilderService::HideWindow(WindowBase& window) {
  if (window._isHidden) return;
  HideModalWindow(window);
  SetPlayGroupsActive(true);
}

void UIBuilderService::HideModalWindow(WindowBase& window) {
  if (std::exchange(window._isHidden, true)) return;
  if (_windows.empty()) {
    Fingers::SetMultiTouch(true);
    _gameCamera.SetRenderingLayers(true);
  } else {
    WindowParameters before = _windows.back();
    _windows.pop_back();
    Fingers::SetMultiTouch(before.SupportMultiTouchBefore);
    _gameCamera.SetRenderingLayers(before.FullScreenBefore);
    _gameCamera.SetPostprocessingEnabled(before.FullScreenBefore);
  }

  Sounds::PlayInterfaceSound("Sounds/WindowClose");
  // A window that is closed as soon as it opened must not cover the world once it is gone.
  window._fade.Stop();
  SetTouchable(window.CanvasGroup(), false);
  window._fade =
      UIAnimations::Fade(window.CanvasGroup(), _coroutineExecutor, _tasks, 1, 0, HideTime, [hidden = Handle(window)] {
        hidden->Dispose();
        Engine::Canvas::Of(hidden->GetObject())->GetObject().Destroy();
      });
}

void UIBuilderService::Dispose() {
  Fingers::SetMultiTouch(true);
  for (auto& [group, widgets] : _widgetsGroups)
    for (const Handle<WidgetBase>& widget : widgets)
      if (widget) widget->Dispose();
}

}  // namespace Features::UIBuilder

template struct Core::Service<Features::UIBuilder::UIBuilderService>;
