#pragma once
#include "core/reactive/ReactiveList.h"
#include "engine/render/Camera.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Hub {

/// A sign that floats over something which waits for the player.
struct MarkerBadge {
  Handle<const Transform> Target;
  bool operator==(const MarkerBadge&) const = default;
};

/// One such sign on the screen. It follows its target, and hides while that lies behind the camera.
class MarkerBadgeWidget : public Component {
public:
  void Setup(const MarkerBadge& badge, const Engine::Camera& camera);

  RECORD(_sign, _offset, _canvasOffset)

private:
  void LateUpdate() override;

  Handle<RectTransform> _sign;  // what is seen; this object stays switched on
  Vector2 _offset{0};           // in the world, to the right and up
  Vector2 _canvasOffset{0};
  Handle<const Transform> _target;
  Handle<const Engine::Camera> _camera;
};

/// Shows a sign for each badge of a list, as they come and go.
class MarkerBadgesWidget : public UIBuilder::WidgetBase {
public:
  struct SetupData {
    const IReadOnlyReactiveList<MarkerBadge>& Badges;
    const Engine::Camera& Camera;
  };
  void Setup(const SetupData& data);
  void Dispose() override { _subscriptions.End(); }

  RECORD(_badgePrefab, _container)

private:
  void Add(const MarkerBadge& badge);
  void Remove(const MarkerBadge& badge);

  const MarkerBadgeWidget* _badgePrefab = nullptr;
  Handle<Transform> _container;
  Handle<const Engine::Camera> _camera;
  std::vector<std::pair<MarkerBadge, Handle<MarkerBadgeWidget>>> _badgeWidgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Hub
