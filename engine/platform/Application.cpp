/*
 * Keeps the facts, focus, frame rate and quit request of the program in one shared state, and
 * passes addresses, text input and the clipboard on to SDL. Quitting is only a request: Quit and
 * the signal handler each set a flag, and the main program has to ask IsQuitting. Failures of the
 * system are logged, not thrown.
 */
#include "engine/platform/Application.h"

#include <SDL.h>

#include <csignal>

#include "engine/base/Log.h"
#include "engine/platform/CallStack.h"

namespace Engine {

namespace {

// Kept outside State because a signal handler may interrupt any code: it may only set a flag of
// this type, not run the first-use initialisation in Current.
volatile std::sig_atomic_t wasSignalled = 0;

struct State {
  Application::Facts Facts;
  bool HasFocus = true;
  bool IsQuitting = false;
  int TargetFrameRate = 0;
  Event<bool> FocusChanged;
};

State& Current() {
  static State state;
  return state;
}

}  // namespace

void Application::Start(Facts facts) {
  std::error_code problem;
  // With an error code this reports failure instead of throwing. The folder is also needed for the
  // warning, so facts is moved from only afterwards.
  std::filesystem::create_directories(facts.UserFolder, problem);
  if (problem) Log::Warn("{} can't be made: {}", facts.UserFolder.string(), problem.message());
  Current().Facts = std::move(facts);
  Current().HasFocus = true;
  Current().IsQuitting = false;
  Log::SetStackSource(&CallStack);
}

const Application::Facts& Application::About() { return Current().Facts; }

std::filesystem::path Application::DefaultUserFolder(const std::string& name) {
  const char* data = std::getenv("XDG_DATA_HOME");
  // An empty variable counts as unset. With HOME=/home/me and the name "game", the result is
  // /home/me/.local/share/game; without HOME it starts at the current folder.
  if (data && *data) return std::filesystem::path(data) / name;
  const char* home = std::getenv("HOME");
  return std::filesystem::path(home && *home ? home : ".") / ".local/share" / name;
}

Event<bool>& Application::FocusChanged() { return Current().FocusChanged; }

void Application::SetFocus(bool hasFocus) {
  // The new value is stored before the comparison with the old one, so a repeated report raises
  // nothing: starting focused, the reports true, false, false raise one event, with false.
  if (std::exchange(Current().HasFocus, hasFocus) != hasFocus) Current().FocusChanged.RaiseGuarded("focus", hasFocus);
}

int Application::TargetFrameRate() { return Current().TargetFrameRate; }

void Application::SetTargetFrameRate(int framesPerSecond) { Current().TargetFrameRate = framesPerSecond; }

void Application::Quit() { Current().IsQuitting = true; }

void Application::QuitOnSignals() {
  struct sigaction action {};
  action.sa_handler = [](int) { wasSignalled = 1; };
  // Restores the default action of a signal once it has been handled, so the same signal ends the
  // program if it comes again, even when the main loop hangs.
  action.sa_flags = static_cast<int>(SA_RESETHAND);
  for (int signal : {SIGTERM, SIGINT, SIGHUP}) sigaction(signal, &action, nullptr);
}

bool Application::IsQuitting() { return Current().IsQuitting || wasSignalled; }

void Application::OpenAddress(const std::string& address) {
  if (!address.starts_with("https://") && !address.starts_with("http://"))
    throw std::invalid_argument("no web address: " + address);
  if (SDL_OpenURL(address.c_str()) != 0) Log::Warn("{} could not be shown: {}", address, SDL_GetError());
}

void Application::SetKeyboard(bool isShown) { isShown ? SDL_StartTextInput() : SDL_StopTextInput(); }

void Application::CopyText(const std::string& text) {
  if (SDL_SetClipboardText(text.c_str()) != 0) Log::Warn("The text could not be copied: {}", SDL_GetError());
}

}  // namespace Engine
