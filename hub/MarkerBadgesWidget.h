#pragma once
#include "core/reactive/ReactiveList.h"
#include "engine/render/Camera.h"
#include "units/feedback/HudAreas.h"

namespace Features::Hub {

/// A badge that floats over an object which needs the player's attention.
struct MarkerBadge {
  Handle<const Transform> Target;
  bool operator==(const MarkerBadge&) const = default;
};

/// One badge on the screen. It follows its target, and is hidden while that is behind the camera or the HUD.
class MarkerBadgeWidget : public Component {
public:
  void Setup(const MarkerBadge& badge, const Engine::Camera& camera, Player::HudAreas& hud);

  RECORD(_sign, _offset, _canvasOffset)

private:
  void LateUpdate() override;

  Handle<RectTransform> _sign;  // the visible part; this object itself stays active
  Vector2 _offset{0};           // in the world, to the right and up
  Vector2 _canvasOffset{0};
  Handle<const Transform> _target;
  Handle<const Engine::Camera> _camera;
  Handle<Player::HudAreas> _hud;
};

/// Shows a widget for each badge of a reactive list.
class MarkerBadgesWidget : public UIBuilder::WidgetBase {
public:
  struct SetupData {
    const IReadOnlyReactiveList<MarkerBadge>& Badges;
    const Engine::Camera& Camera;
  };
  void Setup(const SetupData& data);
  void Dispose() override { _subscriptions.End(); }

  RECORD(_badgePrefab, _container, _hud)

private:
  void Add(const MarkerBadge& badge);
  void Remove(const MarkerBadge& badge);

  const MarkerBadgeWidget* _badgePrefab = nullptr;
  Handle<Transform> _container;
  Handle<Player::HudAreas> _hud;
  Handle<const Engine::Camera> _camera;
  std::vector<std::pair<MarkerBadge, Handle<MarkerBadgeWidget>>> _badgeWidgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Hub
