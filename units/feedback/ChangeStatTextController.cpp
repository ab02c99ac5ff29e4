/*
 * Floats pooled texts over fixed world positions and moves them out of each other's way.
 * AddChangeStatText lists a hidden text with a start time; OnUpdate then gathers the HUD's areas,
 * places the texts that have started, returns finished ones to the pool and calls KeepApart.
 * Corrections add up in each effect's Push, which Move applies on top of the animation, so what
 * KeepApart decides is seen in the next frame. The effects stay in order of age, and a Direction
 * of 0 marks a word.
 */
#include "units/feedback/ChangeStatTextController.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"
#include "core/helpers/CanvasBuilder.h"
#include "engine/base/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "engine/ui/layout/Layout.h"
#include "units/feedback/UnitOnCanvas.h"

namespace Features::Player {

namespace {
const std::string TextPath = "Prefabs/Effects/DamageText";
}

ChangeStatTextController::ChangeStatTextController(ComponentsPoolService& componentsPoolService,
                                                   const Camera::IGameCamera& gameCamera,
                                                   EngineWrappers::WorldUpdate& worldUpdate,
                                                   const HeroUnitSelectionService& heroUnitSelectionService)
    : _componentsPoolService(componentsPoolService),
      _gameCamera(gameCamera),
      _heroUnitSelectionService(heroUnitSelectionService),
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
  Layout::RebuildNow(RectTransform::Of(effect.GetObject()));  // its width is needed before others make way for it
  // Hidden until its delay is over and Move shows it. Until then IsTextOver and KeepApart pass
  // over it.
  effect.GetObject().SetActive(false);
  _effects.push_back({effect, Clock::Time() + Random::Range(0.0f, LongestDelay), worldPosition,
                      offset ? ChooseDirection(worldPosition) : 0});
}

/// Numbers that rise from the same position drift to alternating sides.
float ChangeStatTextController::ChooseDirection(Vector3 worldPosition) const {
  constexpr float Near = 1;
  float direction = Random::Range(0, 2) == 0 ? -1.0f : 1.0f;
  // The loop runs on to the newest number nearby and takes the opposite of its side: after one to
  // the left (-1) the next goes right (1), then left again. Words have no side and don't count.
  for (const Effect& effect : _effects)
    if (effect.Direction != 0 && glm::distance(effect.InitialWorldPosition, worldPosition) < Near)
      direction = -effect.Direction;
  return direction;
}

bool ChangeStatTextController::IsTextOver(const Rect& box) const {
  return std::ranges::any_of(_effects, [&](const Effect& effect) {
    auto* text = effect.DamageTextEffect.Get();
    return text && text->GetObject().IsActive() && RectTransform::Of(text->GetObject()).BoxOnScreen().Overlaps(box);
  });
}

void ChangeStatTextController::OnUpdate() {
  if (_effects.empty()) return;
  // Looked up again in each frame with texts until it is found, and once more if it has been
  // destroyed.
  if (!_hud) _hud = Scenes::FindFirst<HudAreas>();
  const auto hud = _hud ? _hud->FindWithQuestsOn(_canvas->GetRect()) : std::span<const Rect>();
  // A copy, because KeepOffHud appends the words that have been stopped. The HUD's own areas stay
  // in front, where _hudCount marks their end.
  _taken.assign(hud.begin(), hud.end());
  _hudCount = hud.size();
  for (size_t i = 0; i < _effects.size();) {
    Effect& effect = _effects[i];
    auto* text = effect.DamageTextEffect.Get();
    // Negative while the text still waits for its delay; it is then kept but not moved.
    float age = Clock::Time() - effect.AnimationStartTime;
    if (text && age <= text->AnimationDuration()) {
      if (age >= 0) Move(effect, age / text->AnimationDuration());
      i++;
      continue;
    }
    if (text) _componentsPoolService.Push(TextPath, *text);
    // The index stays, since the next effect moves into this place. A text that was destroyed is
    // dropped without going back to the pool.
    _effects.erase(_effects.begin() + ptrdiff_t(i));
  }
  KeepApart();
}

/// When two texts overlap, the older one rises, or moves aside once the HUD has stopped it. Over the hero, numbers move
/// aside and words move up.
void ChangeStatTextController::KeepApart() {
  constexpr float Speed = 900;  // canvas units per second
  // At 60 frames per second this is 15 units a frame.
  const float step = Speed * Clock::Delta();
  const RectTransform& canvas = _canvas->GetRect();
  auto find = [&](const Effect& effect) -> std::optional<Rect> {
    auto* text = effect.DamageTextEffect.Get();
    if (!text || !text->GetObject().IsActive()) return std::nullopt;
    return RectTransform::Of(text->GetObject()).BoxSeenBy(canvas);
  };
  const std::optional<Rect> hero = FindHeroOn(canvas, _gameCamera, _heroUnitSelectionService);
  _boxes.clear();
  // Box i belongs to effect i, and hidden texts have none. The boxes are not updated as pushes are
  // added below, so all decisions rest on the same picture.
  for (const Effect& effect : _effects) _boxes.push_back(find(effect));
  for (size_t i = 0; i < _effects.size(); i++) {
    if (!_boxes[i]) continue;
    auto covers = [&](const std::optional<Rect>& other) { return other && other->Overlaps(*_boxes[i]); };
    Effect& effect = _effects[i];
    const bool isWord = effect.Direction == 0;
    // Only newer texts are searched, so of two that overlap just the older one moves, and they
    // don't both dodge.
    auto newer = std::find_if(_boxes.begin() + ptrdiff_t(i) + 1, _boxes.end(), covers);
    if (isWord && effect.IsStopped) continue;  // newer words stay below it
    // A number climbs by one step per frame, or goes sideways by its direction once stopped. A
    // word clears the newer text at once: with its bottom at 100 and the other's top at 130 it is
    // pushed up by 30.
    if (newer != _boxes.end()) {
      if (effect.IsStopped)
        effect.Push.x += effect.Direction * step;
      else  // words are wide and would overlap for too long, so they jump
        effect.Push.y += isWord ? (*newer)->Max().y - _boxes[i]->Min().y : step;
    }
    // Comes on top of the push above. A number takes the side of the hero on which its centre
    // already lies.
    if (!covers(hero)) continue;
    if (isWord)
      effect.Push.y += step;
    else
      effect.Push.x += _boxes[i]->Center().x < hero->Center().x ? -step : step;
  }
}

void ChangeStatTextController::Move(Effect& effect, float life) {
  constexpr float StraightScale = 2;
  DamageTextEffect& text = *effect.DamageTextEffect;
  const Engine::Camera* camera = _gameCamera.Camera();
  Core::CanvasPoint point;
  // Converted anew each frame, so the text stays over its place in the world as the camera moves.
  if (camera) point = Core::AMath::WorldToCanvas(_canvas->GetRect(), *camera, effect.InitialWorldPosition);
  text.GetObject().SetActive(point.IsInFront);
  if (!point.IsInFront) return;

  Vector2 way = text.MovementDistance();
  bool isStraight = effect.Direction == 0;
  const Curve& rise = isStraight ? text.StraightPositionCurve() : text.PositionCurve();
  // The sideways drift is even, the rise follows a curve. With direction -1, half its life over
  // and a distance of 80, a text is 40 to the left, plus its push.
  Vector2 offset = effect.Push + Vector2(effect.Direction * life * way.x, rise.Evaluate(life) * way.y);
  text.GetTransform().SetLocalPosition({point.Position + offset, 0});
  text.GetTransform().SetLocalScale(isStraight ? Vector3(StraightScale)
                                               : text.InitialScale() * text.ScaleCurve().Evaluate(life));
  text.SetAlpha(text.FadeCurve().Evaluate(life));
  // Last, because the box it tests depends on the position and scale set above.
  KeepOffHud(effect);
}

void ChangeStatTextController::KeepOffHud(Effect& effect) {
  SceneObject& text = effect.DamageTextEffect->GetObject();
  const bool isWord = effect.Direction == 0;
  const std::span<const Rect> hud = std::span(_taken).first(_hudCount);
  // Words also avoid the words stopped earlier in this frame, which are older. Numbers avoid the
  // HUD alone.
  const std::span<const Rect> areas = isWord ? _taken : hud;
  Rect box = RectTransform::Of(text).BoxSeenBy(_canvas->GetRect());
  if (std::ranges::any_of(areas, [&](const Rect& area) { return area.Overlaps(box); })) {
    const Rect screen = _canvas->GetRect().Area();
    std::optional<Vector2> clear = FindClearPlace(box, screen, areas);
    if (!clear) clear = FindClearPlace(box, screen, hud);  // better over another word than gone
    text.SetActive(clear.has_value());
    if (!clear) return;
    const Vector2 way = *clear - box.Position;
    // Move works out the position from scratch each frame, so without this the text would jump
    // back onto the HUD.
    effect.Push += way;  // so that it stays on this side of the area
    text.GetTransform().SetLocalPosition(text.GetTransform().LocalPosition() + Vector3(way, 0));
    box.Position = *clear;
    effect.IsStopped = true;
  }
  // A stopped word claims its place in every frame in which it is shown, even if nothing was in
  // its way this time, because the list is rebuilt each frame. A word hidden for lack of room has
  // returned above and claims none.
  if (isWord && effect.IsStopped) _taken.push_back(box);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::ChangeStatTextController>;
