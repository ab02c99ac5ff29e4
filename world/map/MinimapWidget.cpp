#include "world/map/MinimapWidget.h"

#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Minimap {

DESCRIBE(MinimapWidget)

void MinimapWidget::Show(bool isShown) {
  GetObject().SetActive(isShown);
  if (!isShown) MatchMarkers(0);
}

void MinimapWidget::SetMinimapMaskTexture(const Texture& mask) {
  static const PropertyId maskTexture("_MaskTex");
  _rawImage->OwnMaterial()->SetTexture(maskTexture, mask);
}

void MinimapWidget::Refresh(const MapPosition& hero, std::span<const MarkerData> markers) {
  Vector2 size = Vector2(1, 1 / _ratio) * _mapSize;
  Vector2 part = _rawImage->GetRect().Size() / size;
  _rawImage->Part = {hero.Coordinates - part * 0.5f, part};
  _playerMarker->GetTransform().SetLocalRotation(FromEuler({0, 0, 360 - hero.Yaw}));

  MatchMarkers(markers.size());
  SortMarkers(markers);
  for (size_t i = 0; i < markers.size(); i++) {
    _markers[i]->Picture = markers[i].Icon;
    PlaceMarker(*_markers[i], size * (hero.Offset - markers[i].Position));
  }
}

void MinimapWidget::MatchMarkers(size_t count) {
  while (_markers.size() > count) {
    _markers.back()->GetObject().Destroy();
    _markers.pop_back();
  }
  while (_markers.size() < count) {
    SceneObject& object = SceneObject::Make("Marker", &_background->GetTransform());
    RectTransform& area = object.Add<RectTransform>();
    area.SetSizeDelta(Vector2(_markerSize));
    Image& icon = object.Add<Image>();
    icon.CatchesPointers = false;
    _markers.emplace_back(icon);
  }
}

void MinimapWidget::SortMarkers(std::span<const MarkerData> markers) {
  _order.clear();
  for (size_t i = 0; i < markers.size(); i++)
    _order.emplace_back(glm::dot(markers[i].Position, markers[i].Position), i);
  std::ranges::sort(_order);
  for (int place = 0; auto& [distance, marker] : _order) _markers[marker]->GetTransform().SetSiblingIndex(place++);
}

void MinimapWidget::PlaceMarker(Image& icon, Vector2 fromHero) {
  float radius = _background->Size().x / 2;
  bool isOnRim = _restrictWithBorders && glm::length(fromHero) >= radius;
  if (isOnRim) fromHero = Normalize(fromHero) * radius;
  Transform& place = icon.GetTransform();
  place.SetLocalScale(
      Damp(place.LocalScale(), Vector3(isOnRim ? _borderMarkerScale : 1), _borderMarkerScaleDamping, Clock::Delta()));
  place.SetLocalPosition({fromHero, 0});
}

}  // namespace Features::Minimap
