#pragma once
#include "engine/tasks/Task.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"

/// The movements of the user interface. Each lasts so many seconds of the game and ends exactly where it should; when
/// its target goes before, it ends silently.
namespace Features::UIAnimations {

Task<> Fade(CanvasGroup& group, float start, float end, float time);

/// Grows from one share of the present size to another and back.
Task<> PopUp(RectTransform& rectTransform, float start, float end, float time);

/// Fills an image, fast at first and slow at the end.
Task<> Fill(Image& image, float start, float end, float time);

/// Moves to a place in the world, fast at first and slow at the end.
Task<> Move(Transform& transform, Vector3 target, float time);

}  // namespace Features::UIAnimations
