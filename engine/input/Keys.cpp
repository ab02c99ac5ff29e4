/*
 * Collects key events between frames and swaps them in as the current frame's state in Advance,
 * while the set of held keys changes at once.
 */
#include "engine/input/Keys.h"

#include "engine/platform/Application.h"

namespace Engine {

namespace {

struct {
  std::set<Key> Down;
  std::set<Key> WentDown, ComingDown;
  std::vector<Keystroke> Typed, ComingTyped;
  int Writers = 0;
} state;

}  // namespace

bool Keys::WentDown(Key key) { return state.WentDown.contains(key); }

// A key pressed and released between two frames is gone from `Down`, but counts as down for the
// frame that shows its press.
bool Keys::IsDown(Key key) { return state.Down.contains(key) || state.WentDown.contains(key); }

void Keys::BeginWriting() {
  if (state.Writers++ == 0) Application::SetKeyboard(true);
}

void Keys::EndWriting() {
  if (--state.Writers == 0) Application::SetKeyboard(false);
}

bool Keys::IsWriting() { return state.Writers > 0; }

const std::vector<Keystroke>& Keys::Keystrokes() { return state.Typed; }

void Keys::Change(const KeyEvent& event) {
  if (!event.IsDown) {
    state.Down.erase(event.Which);
    return;
  }
  state.ComingTyped.push_back({.Which = event.Which});
  // A repeat is typed again, but the failed insert keeps it from counting as a new press.
  if (state.Down.insert(event.Which).second) state.ComingDown.insert(event.Which);
}

void Keys::Write(std::string_view letters) { state.ComingTyped.push_back({.Letters = std::string(letters)}); }

void Keys::ReleaseAll() { state.Down.clear(); }

void Keys::Advance() {
  state.WentDown = std::exchange(state.ComingDown, {});
  state.Typed = std::exchange(state.ComingTyped, {});
}

}  // namespace Engine
