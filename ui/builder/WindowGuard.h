#pragma once
#include "engine/tasks/Completion.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::UIBuilder {

/// Scope guard for a coroutine that shows one window and waits for it. The window is hidden when the scope ends, also
/// when the coroutine is cancelled or throws:
///
///   WindowGuard guard(_uiBuilderService);
///   guard.Show<MailWindow>("MailWindow", {.Mail = mail, .OnClose = guard.CloseCallback()});
///   co_await guard.WaitForClose();
class WindowGuard {
public:
  explicit WindowGuard(UIBuilderService& uiBuilderService) : _uiBuilderService(uiBuilderService) {}
  ~WindowGuard();
  WindowGuard(const WindowGuard&) = delete;
  WindowGuard& operator=(const WindowGuard&) = delete;

  /// See UIBuilderService::ShowWindow.
  template <class TWindow>
  TWindow& Show(std::string_view name, const typename TWindow::SetupData& setupData, int sortingOrder = 0,
                const WindowOptions& options = {}) {
    TWindow& window = _uiBuilderService.ShowWindow<TWindow>(name, setupData, sortingOrder, options);
    _window = window;
    return window;
  }
  /// See UIBuilderService::ShowModalWindow.
  template <class TWindow>
  TWindow& ShowModal(std::string_view name, const typename TWindow::SetupData& setupData, int sortingOrder = 1,
                     const WindowOptions& options = {}) {
    TWindow& window = _uiBuilderService.ShowModalWindow<TWindow>(name, setupData, sortingOrder, options);
    _window = window;
    _isModal = true;
    return window;
  }

  /// A callback that ends WaitForClose. It may outlive the guard, as the window does while it fades out.
  std::function<void()> CloseCallback() const;
  Task<> WaitForClose() const { return _closed->Wait(); }

private:
  UIBuilderService& _uiBuilderService;
  std::shared_ptr<Completion> _closed = std::make_shared<Completion>();
  Handle<WindowBase> _window;
  bool _isModal = false;
};

}  // namespace Features::UIBuilder
