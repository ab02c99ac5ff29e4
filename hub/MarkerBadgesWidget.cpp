/*
 * Draws badges on a canvas over objects in the world. MarkerBadgesWidget mirrors a reactive list,
 * making a MarkerBadgeWidget for a badge that is added and destroying it on removal. Each of these
 * then places itself in LateUpdate by projecting its target through the camera.
 */
#include "hub/MarkerBadgesWidget.h"

#include "core/helpers/AMath.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"

namespace Features::Hub {

DESCRIBE(MarkerBadgeWidget)
DESCRIBE(MarkerBadgesWidget)

void MarkerBadgeWidget::Setup(const MarkerBadge& badge, const Engine::Camera& camera, Player::HudAreas& hud) {
  _target = badge.Target;
  _camera = camera;
  _hud = hud;
}

void MarkerBadgeWidget::LateUpdate() {
  constexpr float Height = 10, Speed = 4;  // of the bobbing
  if (!_target || !_camera) return;
  const RectTransform& canvas = RectTransform::Of(Canvas::Of(GetObject())->GetObject());
  CanvasPoint place = AMath::WorldToCanvas(canvas, *_camera, _target->Position() + Vector3(_offset, 0));
  const Vector2 middle = place.Position + _canvasOffset;
  // Placed without the bobbing first, so that the sign's box below is measured at rest. Otherwise
  // a sign at the edge of a HUD area could flicker as it bobs in and out.
  GetTransform().SetLocalPosition({middle, 0});
  const Rect sign = _sign->BoxSeenBy(canvas);
  const bool isCovered =
      std::ranges::any_of(_hud->FindWithQuestsOn(canvas), [&](const Rect& area) { return area.Overlaps(sign); });
  _sign->GetObject().SetActive(place.IsInFront && !isCovered);
  // The sine swings by 10 units either way, once in 2π / 4, about 1.57 seconds.
  Vector2 bobbing(0, Height * std::sin(Clock::Time() * Speed));
  GetTransform().SetLocalPosition({middle + bobbing, 0});
}

void MarkerBadgesWidget::Setup(const SetupData& data) {
  _camera = data.Camera;
  for (const MarkerBadge& badge : data.Badges) Add(badge);
  data.Badges.OnAdd().Subscribe(_subscriptions, this, &MarkerBadgesWidget::Add);
  data.Badges.OnRemove().Subscribe(_subscriptions, this, &MarkerBadgesWidget::Remove);
}

void MarkerBadgesWidget::Add(const MarkerBadge& badge) {
  MarkerBadgeWidget& widget = Instantiate(*_badgePrefab, *_container);
  widget.Setup(badge, *_camera, *_hud);
  _badgeWidgets.emplace_back(badge, widget);
}

void MarkerBadgesWidget::Remove(const MarkerBadge& badge) {
  // Badges are equal when their targets are, so the target picks the widget.
  auto shown = std::ranges::find(_badgeWidgets, badge, [](auto& entry) { return entry.first; });
  if (shown == _badgeWidgets.end()) return;
  shown->second->GetObject().Destroy();
  _badgeWidgets.erase(shown);
}

}  // namespace Features::Hub
