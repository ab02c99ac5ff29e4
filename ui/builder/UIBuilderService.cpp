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

Task<> FadeWidget(Handle<WidgetBase> widget, bool isActive) {
  SetTouchable(widget->CanvasGroup(), false);
  co_await UIAnimations::Fade(widget->CanvasGroup(), isActive ? 0 : 1, isActive ? 1 : 0, GroupFadeTime);
  if (!widget) co_return;
  SetTouchable(widget->CanvasGroup(), isActive);
  if (!isActive) widget->OnHidden();
}

Task<> Vanish(Handle<WindowBase> window) {
  SetTouchable(window->CanvasGroup(), false);
  co_await UIAnimations::Fade(window->CanvasGroup(), 1, 0, HideTime);
  if (!window) co_return;
  window->Dispose();
  Engine::Canvas::Of(window->GetObject())->GetObject().Destroy();
}

}  // namespace

UIBuilderService::UIBuilderService(ResourcesService& resourcesService, Camera::IGameCamera& gameCamera,
                                   IAnalyticsService& analyticsService)
    : _resourcesService(resourcesService), _gameCamera(gameCamera), _analyticsService(analyticsService) {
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
  bool isChanged = isActive ? _hiddenGroups.erase(group) > 0 : _hiddenGroups.insert(group).second;
  if (!isChanged) return;  // otherwise the widgets would flash and fade again
  for (const Handle<WidgetBase>& widget : _widgetsGroups[group])
    if (widget) _tasks.Run(FadeWidget(widget, isActive));
}

void UIBuilderService::SetPlayGroupsActive(bool areActive) {
  SetWidgetGroupActive(WidgetGroup::HUD, areActive);
  SetWidgetGroupActive(WidgetGroup::Markers, areActive);
}

void UIBuilderService::Open(WindowBase& window, const WindowOptions& options) {
  _windows.push_back({Fingers::MultiTouch(), _gameCamera.IsRenderingLayers()});
  Fingers::SetMultiTouch(options.SupportMultitouch);
  Sounds::PlayInterfaceSound("Sounds/WindowOpen");
  for (WidgetGroup group : options.Hides) {
    if (_hiddenGroups.contains(group)) continue;  // hidden by other code, which will show it again
    window._hides.push_back(group);
    SetWidgetGroupActive(group, false);
  }
  window._shows = options.Shows;
  for (WidgetGroup group : options.Shows) SetWidgetGroupActive(group, true);
  window._reportsAs = options.Reports;
  if (options.Reports) _analyticsService.SendWindowOpenedEvent(*options.Reports);
  window._fade.Start(_tasks, [&] { return Appear(window, options.FullScreen); });
}

Task<> UIBuilderService::Appear(Handle<WindowBase> window, bool isFullScreen) {
  window->CanvasGroup().Interactable = false;
  co_await UIAnimations::Fade(window->CanvasGroup(), 0, 1, ShowTime);
  if (!window) co_return;
  window->CanvasGroup().Interactable = true;
  _gameCamera.SetRenderingLayers(!isFullScreen);
  _gameCamera.SetPostprocessingEnabled(!isFullScreen);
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
    _gameCamera.SetRenderingLayers(before.RenderingLayersBefore);
    _gameCamera.SetPostprocessingEnabled(before.RenderingLayersBefore);
  }

  Sounds::PlayInterfaceSound("Sounds/WindowClose");
  for (WidgetGroup group : std::exchange(window._hides, {})) SetWidgetGroupActive(group, true);
  for (WidgetGroup group : std::exchange(window._shows, {})) SetWidgetGroupActive(group, false);
  if (window._reportsAs) _analyticsService.SendWindowClosedEvent(*window._reportsAs);
  // A window that is closed as soon as it opened must not cover the world once it is gone.
  window._fade.Start(_tasks, [&] { return Vanish(window); });
}

void UIBuilderService::Dispose() {
  Fingers::SetMultiTouch(true);
  for (auto& [group, widgets] : _widgetsGroups)
    for (const Handle<WidgetBase>& widget : widgets)
      if (widget) widget->Dispose();
}

}  // namespace Features::UIBuilder

template struct Core::Service<Features::UIBuilder::UIBuilderService>;
