/*
 * Opens a real window on a virtual X display, draws a frame, reads a pixel back and feeds SDL
 * events through to the engine's own. The display must be up before the window opens and must
 * outlive it, and scene, graphics and window are taken down in that order before the assets close.
 */
#include "engine/platform/Window.h"

#include <gtest/gtest.h>
#include <SDL.h>

#include "engine/assets/Assets.h"
#include "engine/platform/Screen.h"
#include "engine/platform/SystemEvents.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

/// A virtual display, for as long as this object lives.
class VirtualDisplay {
public:
  // The shell prints the server's process id, then the server itself writes the display number it
  // chose to the same pipe. exec puts the server in place of the background shell, so that $! is
  // its own id.
  VirtualDisplay() : _server(popen("exec Xvfb -displayfd 1 -screen 0 800x600x24 2>/dev/null & echo $!; wait", "r")) {
    int display = 0;
    // Reading the second number waits until the server has chosen its display. If it cannot start,
    // the pipe closes after one number and IsThere stays false.
    if (fscanf(_server, "%d %d", &_process, &display) != 2) return;
    setenv("DISPLAY", fmt::format(":{}", display).c_str(), 1);
    IsThere = true;
  }
  ~VirtualDisplay() {
    unsetenv("DISPLAY");
    // The kill comes before pclose, which waits for the shell, which in turn waits for the server.
    if (_process) std::system(fmt::format("kill {}", _process).c_str());
    pclose(_server);
  }
  bool IsThere = false;

private:
  FILE* _server;
  int _process = 0;
};

/// The window's events for a finger in its upper left quarter, and for the key W under a Russian keyboard layout.
void ExpectToHearThePlayer() {
  std::vector<TouchEvent> touches;
  std::vector<KeyEvent> keys;
  Subscriptions subscriptions;
  SystemEvents::Touched().Subscribe(subscriptions, [&](const TouchEvent& touch) { touches.push_back(touch); });
  SystemEvents::KeyChanged().Subscribe(subscriptions, [&](const KeyEvent& key) { keys.push_back(key); });

  SDL_Event event;
  event.tfinger = {};
  event.tfinger.type = SDL_FINGERDOWN;
  event.tfinger.x = event.tfinger.y = 0.25f;
  SDL_PushEvent(&event);
  event.key = {};
  event.key.type = SDL_KEYDOWN;
  event.key.keysym = {SDL_SCANCODE_W, 0x446, 0, 0};  // the letter Ц
  SDL_PushEvent(&event);
  Frame::Run(0.02);
  ASSERT_EQ(touches.size(), 1u);
  // A quarter of 320 is 80. SDL counts y from the top, so 0.25 down a height of 200 is 150 from
  // the bottom.
  EXPECT_EQ(touches[0].Position, Vector2(80, 150)) << "y goes up";
  ASSERT_EQ(keys.size(), 1u);
  EXPECT_EQ(keys[0].Which, Key::W);
}

TEST(WindowTest, OpensOnADisplayAndShowsWhatWasDrawn) {
  unsetenv("DISPLAY");
  EXPECT_THROW(Window("Game", {320, 200}), std::runtime_error);

  VirtualDisplay display;
  ASSERT_TRUE(display.IsThere);
  Assets::Open({"assets"});
  {
    Window window("Game", {320, 200});
    EXPECT_EQ(Screen::Size(), Vector2Int(320, 200));
    EXPECT_FALSE(SDL_IsTextInputActive()) << "keys are letters only while somebody writes";
    Graphics::Start(Screen::Size(), true);
    SceneObject::Make("Eye").Add<Camera>().ClearColor = {1, 0, 0, 1};
    Graphics::DrawFrame();
    EXPECT_EQ(Graphics::Read().At(160, 100).R, 255);
    window.Show();
    Frame::Run(0.02);
    ExpectToHearThePlayer();
    Scenes::Clear();
    Graphics::Stop();
  }
  Assets::Close();
}

}  // namespace
}  // namespace Engine
