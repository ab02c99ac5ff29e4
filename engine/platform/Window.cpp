#include "engine/platform/Window.h"

#include <SDL.h>

#include "engine/platform/Application.h"
#include "engine/platform/Screen.h"
#include "engine/platform/SystemEvents.h"

namespace Engine {

namespace {

[[noreturn]] void Fail(const char* step) {
  std::string reason = SDL_GetError();
  SDL_Quit();
  throw std::runtime_error(fmt::format("{}: {}", step, reason));
}

/// Opens the display. Without one SDL draws into nothing, which is no use to a player.
void OpenDisplay() {
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "1");  // the mouse is a finger, too,
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // and no finger is a mouse
  if (SDL_Init(SDL_INIT_VIDEO)) Fail("The display does not open");
  SDL_StopTextInput();  // on by default, and an input method (IME) would take the game's keys for typing
  std::string_view driver = SDL_GetCurrentVideoDriver();
  if (driver == "offscreen" || driver == "dummy") {
    SDL_Quit();
    throw std::runtime_error("There is no display to open a window on");
  }
}

/// The key by what is written on it: on a French keyboard, A is where others have Q.
Key ToKey(SDL_Keycode code) {
  auto within = [&](SDL_Keycode first, SDL_Keycode last) { return code >= first && code <= last; };
  auto from = [&](Key start, SDL_Keycode first) { return static_cast<Key>(static_cast<int>(start) + code - first); };
  if (within(SDLK_a, SDLK_z)) return from(Key::A, SDLK_a);
  if (within(SDLK_0, SDLK_9)) return from(Key::Digit0, SDLK_0);
  if (within(SDLK_F1, SDLK_F12)) return from(Key::F1, SDLK_F1);
  // clang-format off
  static constexpr std::pair<SDL_Keycode, Key> others[] = {
      {SDLK_UP, Key::Up}, {SDLK_DOWN, Key::Down}, {SDLK_LEFT, Key::Left}, {SDLK_RIGHT, Key::Right},
      {SDLK_SPACE, Key::Space}, {SDLK_RETURN, Key::Enter}, {SDLK_KP_ENTER, Key::Enter}, {SDLK_TAB, Key::Tab},
      {SDLK_ESCAPE, Key::Escape}, {SDLK_AC_BACK, Key::Escape}, {SDLK_BACKSPACE, Key::Backspace},
      {SDLK_DELETE, Key::Delete}, {SDLK_HOME, Key::Home}, {SDLK_END, Key::End}, {SDLK_LSHIFT, Key::Shift},
      {SDLK_RSHIFT, Key::Shift}, {SDLK_LCTRL, Key::Control}, {SDLK_RCTRL, Key::Control}};
  // clang-format on
  auto found = std::ranges::find(others, code, &std::pair<SDL_Keycode, Key>::first);
  return found == std::end(others) ? Key::None : found->second;
}

void TellTouch(const SDL_TouchFingerEvent& touch) {
  TouchKind kind = touch.type == SDL_FINGERDOWN ? TouchKind::Down
                   : touch.type == SDL_FINGERUP ? TouchKind::Up
                                                : TouchKind::Move;
  // Two touch screens may use one number; the mouse is a screen of its own.
  int64_t finger = touch.fingerId * 31 + touch.touchId;
  SystemEvents::Touched().Raise({finger, kind, Vector2(touch.x, 1 - touch.y) * Vector2(Screen::Size())});
}

void TellKey(const SDL_KeyboardEvent& key) {
  Key which = ToKey(key.keysym.sym);
  // With a non-Latin layout, such as Russian, each key counts as the Latin letter at its position.
  if (which == Key::None) which = ToKey(SDL_GetKeyFromName(SDL_GetScancodeName(key.keysym.scancode)));
  if (which != Key::None) SystemEvents::KeyChanged().Raise({which, key.type == SDL_KEYDOWN});
}

}  // namespace

Window::Window(const std::string& title, Vector2Int size) : _events(Phase::Input, "window", [this] { ReadEvents(); }) {
  OpenDisplay();
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  // On X11, GLX presents a frame directly, and EGL copies it first. But not every driver has OpenGL ES for GLX.
  if (!Open(title, size, GlxOrEgl::Glx) && !Open(title, size, GlxOrEgl::Egl)) Fail("The window has no OpenGL ES 3");
  TellSize();
}

bool Window::Open(const std::string& title, Vector2Int size, GlxOrEgl way) {
  for (const char* hint : {SDL_HINT_VIDEO_X11_FORCE_EGL, SDL_HINT_OPENGL_ES_DRIVER})
    SDL_SetHint(hint, way == GlxOrEgl::Egl ? "1" : "0");
  _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                             SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!_window) return false;
  _context = SDL_GL_CreateContext(_window);
  if (!_context) SDL_DestroyWindow(_window);
  return _context;
}

Window::~Window() {
  SDL_GL_DeleteContext(_context);
  SDL_DestroyWindow(_window);
  SDL_Quit();
}

void Window::ReadEvents() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_QUIT:
        Application::Quit();
        break;
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP:
        TellTouch(event.tfinger);
        break;
      case SDL_KEYDOWN:
      case SDL_KEYUP:
        if (event.key.keysym.sym == SDLK_F11 && event.key.state == SDL_PRESSED && !event.key.repeat) ToggleFullScreen();
        TellKey(event.key);
        break;
      case SDL_TEXTINPUT:
        SystemEvents::TextWritten().Raise(event.text.text);
        break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) TellSize();
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) Application::SetFocus(true);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Application::SetFocus(false);
        break;
      default:
        break;
    }
  }
}

void Window::ToggleFullScreen() {
  bool isFull = SDL_GetWindowFlags(_window) & SDL_WINDOW_FULLSCREEN;
  SDL_SetWindowFullscreen(_window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

void Window::TellSize() {
  Vector2Int size;
  SDL_GL_GetDrawableSize(_window, &size.x, &size.y);
  float dotsPerInch = 96;
  SDL_GetDisplayDPI(std::max(SDL_GetWindowDisplayIndex(_window), 0), nullptr, &dotsPerInch, nullptr);
  Screen::Set(glm::max(size, Vector2Int(1)), dotsPerInch);
}

void Window::Show() {
  SDL_GL_SetSwapInterval(Application::TargetFrameRate() > 0 ? 0 : 1);
  SDL_GL_SwapWindow(_window);
  if (Application::TargetFrameRate() > 0) WaitForFrameRate();
  // The window is minimised: ten frames a second save the battery.
  if (IsPutAway()) SDL_Delay(100);
}

bool Window::IsPutAway() const { return SDL_GetWindowFlags(_window) & SDL_WINDOW_MINIMIZED; }

void Window::WaitForFrameRate() {
  uint64_t second = SDL_GetPerformanceFrequency(), now = SDL_GetPerformanceCounter();
  if (now < _nextFrame) SDL_Delay(static_cast<uint32_t>((_nextFrame - now) * 1000 / second));
  // A frame that came late does not make the following ones hurry.
  _nextFrame = std::max(_nextFrame, now) + second / static_cast<uint64_t>(Application::TargetFrameRate());
}

}  // namespace Engine
