#include "hub/MarkerBadgesWidget.h"

#include "core/helpers/AMath.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"

namespace Features::Hub {

DESCRIBE(MarkerBadgeWidget)
DESCRIBE(MarkerBadgesWidget)

void MarkerBadgeWidget::Setup(const MarkerBadge& badge, const Engine::Camera& camera) {
  _target = badge.Target;
  _camera = camera;
}

void MarkerBadgeWidget::LateUpdate() {
  constexpr float Height = 10, Speed = 4;  // of the bobbing
  if (!_target || !_camera) return;
  const RectTransform& canvas = RectTransform::Of(Canvas::Of(GetObject())->GetObject());
  CanvasPoint place = AMath::WorldToCanvas(canvas, *_camera, _target->Position() + Vector3(_offset, 0));
  _sign->GetObject().SetActive(place.IsInFront);
  Vector2 bobbing(0, Height * std::sin(Clock::Time() * Speed));
  GetTransform().SetLocalPosition({place.Position + _canvasOffset + bobbing, 0});
}

void MarkerBadgesWidget::Setup(const SetupData& data) {
  _camera = data.Camera;
  for (const MarkerBadge& badge : data.Badges) Add(badge);
  data.Badges.OnAdd().Subscribe(_subscriptions, this, &MarkerBadgesWidget::Add);
  data.Badges.OnRemove().Subscribe(_subscriptions, this, &MarkerBadgesWidget::Remove);
}

void MarkerBadgesWidget::Add(const MarkerBadge& badge) {
  MarkerBadgeWidget& widget = Instantiate(*_badgePrefab, *_container);
  widget.Setup(badge, *_camera);
  _badgeWidgets.emplace_back(badge, widget);
}

void MarkerBadgesWidget::Remove(const MarkerBadge& badge) {
  auto shown = std::ranges::find(_badgeWidgets, badge, [](auto& entry) { return entry.first; });
  if (shown == _badgeWidgets.end()) return;
  shown->second->GetObject().Destroy();
  _badgeWidgets.erase(shown);
}

}  // namespace Features::Hub
