#pragma once
#include "core/frame/WorldUpdate.h"
#include "core/pool/ComponentsPoolService.h"
#include "engine/ui/Canvas.h"
#include "ui/camera/IGameCamera.h"
#include "units/feedback/DamageTextEffect.h"
#include "units/feedback/HudAreas.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Shows floating numbers and words above a world position, each as a DamageTextEffect. They stay over that position
/// while unit and camera move on, and make way for each other, the hero and the HUD.
class ChangeStatTextController {
public:
  ChangeStatTextController(ComponentsPoolService& componentsPoolService, const Camera::IGameCamera& gameCamera,
                           EngineWrappers::WorldUpdate& worldUpdate,
                           const HeroUnitSelectionService& heroUnitSelectionService);

  /// A number drifts to one side or the other. 0 is not shown.
  void AddChangeStatText(int number, const Color& color, Vector3 worldPosition);
  /// A word rises straight, or drifts like a number with `offset`.
  void AddChangeStatText(std::string text, const Color& color, Vector3 worldPosition, bool offset);

  /// Whether a readable text overlaps a screen rectangle, given in pixels.
  bool IsTextOver(const Rect& box) const;

private:
  struct Effect {
    Handle<Player::DamageTextEffect> DamageTextEffect;
    float AnimationStartTime;
    Vector3 InitialWorldPosition;
    float Direction = 0;     // to the left -1, to the right 1, straight up 0
    Vector2 Push{0};         // offset that avoids other texts and the HUD, in canvas units
    bool IsStopped = false;  // the HUD, or a word that it has stopped, was in its way, so it rises no further
  };

  float ChooseDirection(Vector3 worldPosition) const;
  void OnUpdate();
  void Move(Effect& effect, float life);
  /// Hides the text if there is no room beside the HUD.
  void KeepOffHud(Effect& effect);
  void KeepApart();

  ComponentsPoolService& _componentsPoolService;
  const Camera::IGameCamera& _gameCamera;
  const HeroUnitSelectionService& _heroUnitSelectionService;
  Handle<Canvas> _canvas;
  Handle<HudAreas> _hud;
  std::vector<Rect> _taken;  // by the HUD and by words that it has stopped, on the canvas, in this frame
  size_t _hudCount = 0;      // how many of these, the first, are the HUD's
  std::vector<Effect> _effects;
  std::vector<std::optional<Rect>> _boxes;  // where each is seen in this frame
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
