#pragma once
#include "engine/base/Math.h"
#include "engine/tasks/Frame.h"

struct SDL_Window;

namespace Engine {

/// The window that the game is played in, with the OpenGL ES 3 context that draws into it. In the first phase of each
/// frame it polls the input and raises SystemEvents. F11 toggles full screen.
class Window {
public:
  /// Throws when there is no display to show it on.
  Window(const std::string& title, Vector2Int size);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  /// Swaps the buffers, and waits until it is time for the next frame.
  void Show();

  /// Whether the player has minimised it.
  bool IsPutAway() const;

private:
  enum class GlxOrEgl { Glx, Egl };
  bool Open(const std::string& title, Vector2Int size, GlxOrEgl way);
  void ReadEvents();
  void ToggleFullScreen();
  void TellSize();
  void WaitForFrameRate();

  SDL_Window* _window = nullptr;
  void* _context = nullptr;
  uint64_t _nextFrame = 0;  // in ticks of SDL's performance counter
  FrameStep _events;
};

}  // namespace Engine
