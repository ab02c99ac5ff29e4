#pragma once
#include "engine/tasks/Task.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"

/// UI tweens. Each lasts `time` seconds of game time and ends exactly on its final value; if its target is destroyed
/// first, it ends without an error.
namespace Features::UIAnimations {

Task<> Fade(CanvasGroup& group, float start, float end, float time);

/// Scales from `start` to `end` times the current size, and back.
Task<> PopUp(RectTransform& rectTransform, float start, float end, float time);

/// Animates an image's fill amount, easing out.
Task<> Fill(Image& image, float start, float end, float time);

/// Moves to a world position, easing out.
Task<> Move(Transform& transform, Vector3 target, float time);

}  // namespace Features::UIAnimations
