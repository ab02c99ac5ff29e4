#include "units/feedback/ChangeStatTextController.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"
#include "core/helpers/CanvasBuilder.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

namespace {
const std::string TextPath = "Prefabs/Effects/DamageText";
}

ChangeStatTextController::ChangeStatTextController(ComponentsPoolService& componentsPoolService,
                                                   const Camera::IGameCamera& gameCamera,
                                                   EngineWrappers::WorldUpdate& worldUpdate)
    : _componentsPoolService(componentsPoolService),
      _gameCamera(gameCamera),
      _canvas(Core::CanvasBuilder::BuildDefaultCanvas(0)) {
  _canvas->GetObject().SetName("DamageTextCanvas");
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &ChangeStatTextController::OnUpdate);
  componentsPoolService.Prewarm<DamageTextEffect>(TextPath, 10, &_canvas->GetTransform());
}

void ChangeStatTextController::AddChangeStatText(int number, const Color& color, Vector3 worldPosition) {
  if (number != 0) AddChangeStatText(std::to_string(number), color, worldPosition, true);
}

void ChangeStatTextController::AddChangeStatText(std::string text, const Color& color, Vector3 worldPosition,
                                                 bool offset) {
  constexpr float LongestDelay = 0.1f;  // so that the numbers of one blow don't pop up as one
  if (!_canvas) return;
  auto& effect =
      _componentsPoolService.Pop<DamageTextEffect>(TextPath, Vector3(0), NoRotation, &_canvas->GetTransform());
  effect.SetText(std::move(text), color);
  effect.GetObject().SetActive(false);
  Effect added{effect, Clock::Time() + Random::Range(0.0f, LongestDelay), worldPosition};
  offset ? MakeRoom(added) : LiftWords(worldPosition);
  _effects.push_back(added);
}

/// Of numbers that rise from one place, each drifts to the other side than the one before. Those of one moment stand
/// one above the other.
void ChangeStatTextController::MakeRoom(Effect& added) const {
  constexpr float Near = 1, Moment = 0.12f, LineHeight = 48;
  added.Direction = Random::Range(0, 2) == 0 ? -1.0f : 1.0f;
  for (const Effect& effect : _effects) {
    if (effect.Direction == 0 || glm::distance(effect.InitialWorldPosition, added.InitialWorldPosition) > Near)
      continue;
    added.Direction = -effect.Direction;
    if (std::abs(added.AnimationStartTime - effect.AnimationStartTime) < Moment) added.Height += LineHeight;
  }
}

/// A new word lifts those that came before it by a line.
void ChangeStatTextController::LiftWords(Vector3 worldPosition) {
  constexpr float Near = 3, LineHeight = 75;
  for (Effect& effect : _effects)
    if (effect.Direction == 0 && glm::distance(effect.InitialWorldPosition, worldPosition) < Near)
      effect.Height += LineHeight;
}

bool ChangeStatTextController::IsTextOver(const Rect& box) const {
  return std::ranges::any_of(_effects, [&](const Effect& effect) {
    auto* text = effect.DamageTextEffect.Get();
    return text && text->GetObject().IsActive() && RectTransform::Of(text->GetObject()).BoxOnScreen().Overlaps(box);
  });
}

void ChangeStatTextController::OnUpdate() {
  for (size_t i = _effects.size(); i-- > 0;) {
    const Effect& effect = _effects[i];
    auto* text = effect.DamageTextEffect.Get();
    float age = Clock::Time() - effect.AnimationStartTime;
    if (text && age <= text->AnimationDuration()) {
      if (age >= 0) Move(effect, age / text->AnimationDuration());
      continue;
    }
    if (text) _componentsPoolService.Push(TextPath, *text);
    _effects.erase(_effects.begin() + ptrdiff_t(i));
  }
}

void ChangeStatTextController::Move(const Effect& effect, float life) const {
  constexpr float StraightScale = 2;
  DamageTextEffect& text = *effect.DamageTextEffect;
  const Engine::Camera* camera = _gameCamera.Camera();
  Core::CanvasPoint point;
  if (camera) point = Core::AMath::WorldToCanvas(_canvas->GetRect(), *camera, effect.InitialWorldPosition);
  text.GetObject().SetActive(point.IsInFront);
  if (!point.IsInFront) return;

  Vector2 way = text.MovementDistance();
  bool isStraight = effect.Direction == 0;
  const Curve& rise = isStraight ? text.StraightPositionCurve() : text.PositionCurve();
  Vector2 offset{effect.Direction * life * way.x, effect.Height + rise.Evaluate(life) * way.y};
  text.GetTransform().SetLocalPosition({point.Position + offset, 0});
  text.GetTransform().SetLocalScale(isStraight ? Vector3(StraightScale)
                                               : text.InitialScale() * text.ScaleCurve().Evaluate(life));
  text.SetAlpha(text.FadeCurve().Evaluate(life));
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::ChangeStatTextController>;
