/*
 * Holds the latest screen measures for the whole program, with defaults that apply until Set
 * replaces all three together.
 */
#include "engine/platform/Screen.h"

namespace Engine {

namespace {

struct State {
  Vector2Int Size{1920, 1080};
  float DotsPerInch = 160;
  Rect SafeArea{{0, 0}, {1920, 1080}};
} state;

}  // namespace

Vector2Int Screen::Size() { return state.Size; }

float Screen::DotsPerInch() { return state.DotsPerInch; }

Rect Screen::SafeArea() { return state.SafeArea; }

void Screen::Set(Vector2Int size, float dotsPerInch, std::optional<Rect> safeArea) {
  // Without a safe area, a size of 800 by 600 gives the rectangle {0, 0}, {800, 600}.
  state = {size, dotsPerInch, safeArea.value_or(Rect{{0, 0}, Vector2(size)})};
}

}  // namespace Engine
