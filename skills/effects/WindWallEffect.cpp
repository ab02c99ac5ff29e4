/*
 * Fades a set of renderers in and out by overriding their colour, alongside particle systems and
 * an optional collider. Created records the full colours, Play starts the fade-in as a task, and
 * Stop cancels that task, fades out and finishes only when the particles have ended.
 */
#include "skills/effects/WindWallEffect.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills::Views {

DESCRIBE(WindWallEffect)

namespace {

const PropertyId& ColorProperty() {
  static const PropertyId property("_Color");
  return property;
}

Color GetColor(const Renderer& renderer) {
  // An override on the renderer wins over its material, so during a fade this returns the colour
  // now shown.
  if (renderer.Values.Find(ColorProperty())) return renderer.Values.GetColor(ColorProperty());
  auto material = renderer.SharedMaterial();
  return material && material->Find(ColorProperty()) ? material->GetColor(ColorProperty()) : Color();
}

}  // namespace

void WindWallEffect::Created() {
  // Taken before any fade, so that each fade-in aims at the full colours.
  for (const auto& renderer : _wallsRenderers) _initialColors.push_back(GetColor(*renderer));
}

void WindWallEffect::Play() { _fadeIn = TasksWhileActive().Run(FadeIn()); }

Task<> WindWallEffect::FadeIn() {
  for (float progress = 0; progress < _fadeInDuration;) {
    progress += Clock::Delta();
    for (size_t i = 0; i < _wallsRenderers.size(); i++) {
      Color color = _initialColors[i];
      // With a duration of 0.5 seconds, 0.1 seconds in, an alpha of 0.8 is scaled by 0.2 to 0.16.
      // The clamp absorbs the overshoot of the last step.
      color.A *= Clamp01(progress / _fadeInDuration);
      _wallsRenderers[i]->Values.SetColor(ColorProperty(), color);
    }
    co_await NextFrame();
  }
}

Task<> WindWallEffect::Stop() {
  // Otherwise both fades would write the same colours.
  _fadeIn.Stop();
  if (_collider) _collider->SetEnabled(false);
  for (const auto& system : _particleSystems) system->Stop();
  // The fade-out starts from the current colours, so stopping halfway through a fade-in causes no
  // jump.
  std::vector<Color> colors;
  for (const auto& renderer : _wallsRenderers) colors.push_back(GetColor(*renderer));
  // An inactive effect skips the fade-out.
  for (float progress = 0; IsActive() && progress < _fadeOutDuration;) {
    co_await NextFrame();
    progress += Clock::Delta();
    for (size_t i = 0; i < colors.size(); i++)
      _wallsRenderers[i]->Values.SetColor(ColorProperty(), Lerp(colors[i], {0, 0, 0, 0}, progress / _fadeOutDuration));
  }
  auto ended = Until([this] { return !IsPlaying(); });
  co_await ended;
}

bool WindWallEffect::IsPlaying() const {
  return std::ranges::any_of(_particleSystems, [](const auto& system) { return system->IsPlaying(); });
}

}  // namespace Features::Player::Skills::Views
