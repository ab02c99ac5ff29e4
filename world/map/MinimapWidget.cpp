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
    Marker& marker = _markers[i];
    marker.Icon->Picture = markers[i].Icon;
    marker.Place = size * (hero.Offset - markers[i].Position);
    marker.IsOnRim = _restrictWithBorders && glm::length(marker.Place) >= Radius();
    if (marker.IsOnRim) marker.Place = Normalize(marker.Place) * Radius();
  }
  PlaceMarkers();
}

void MinimapWidget::MatchMarkers(size_t count) {
  while (_markers.size() > count) {
    _markers.back().Icon->GetObject().Destroy();
    _markers.pop_back();
  }
  while (_markers.size() < count) {
    SceneObject& object = SceneObject::Make("Marker", &_background->GetTransform());
    RectTransform& area = object.Add<RectTransform>();
    area.SetSizeDelta(Vector2(_markerSize));
    Image& icon = object.Add<Image>();
    icon.CatchesPointers = false;
    _markers.push_back({.Icon = icon});
  }
}

void MinimapWidget::SortMarkers(std::span<const MarkerData> markers) {
  _order.clear();
  for (size_t i = 0; i < markers.size(); i++)
    _order.emplace_back(glm::dot(markers[i].Position, markers[i].Position), i);
  std::ranges::sort(_order);
  for (int place = 0; auto& [distance, marker] : _order) _markers[marker].Icon->GetTransform().SetSiblingIndex(place++);
}

void MinimapWidget::PlaceMarkers() {
  std::vector<Vector2> places = SpreadRim();
  for (size_t i = 0; i < places.size(); i++) {
    Marker& marker = _markers[i];
    auto approach = [this](auto value, auto target) {
      return Damp(value, target, _borderMarkerScaleDamping, Clock::Delta());
    };
    marker.Aside = approach(marker.Aside, places[i] - marker.Place);
    Transform& icon = marker.Icon->GetTransform();
    icon.SetLocalScale(approach(icon.LocalScale(), Vector3(marker.IsOnRim ? _borderMarkerScale : 1)));
    icon.SetLocalPosition({marker.Place + marker.Aside, 0});
  }
}

std::vector<Vector2> MinimapWidget::SpreadRim() const {
  std::vector<Vector2> places;
  for (const Marker& marker : _markers) places.push_back(marker.Place);
  constexpr int Rounds = 10;  // each pushes neighbours apart, who may then stand too near to the next
  for (int round = 0; round < Rounds; round++)
    for (size_t i = 0; i < places.size(); i++)
      for (size_t k = 0; k < i; k++) Part(i, k, places);
  return places;
}

void MinimapWidget::Part(size_t one, size_t other, std::vector<Vector2>& places) const {
  auto width = [&](size_t i) { return float(_markerSize) * (_markers[i].IsOnRim ? _borderMarkerScale : 1); };
  bool isOneOnRim = _markers[one].IsOnRim, isOtherOnRim = _markers[other].IsOnRim;
  Vector2 way = places[one] - places[other];
  float missing = (width(one) + width(other)) / 2 - glm::length(way);
  if (missing <= 0 || (!isOneOnRim && !isOtherOnRim)) return;
  Vector2 out = Normalize(places[isOneOnRim ? one : other]);
  Vector2 along(-out.y, out.x);
  if (glm::dot(along, way) < 0) along = -along;  // of two in one place, each goes to a side of its own
  Vector2 push = along * missing * (isOneOnRim && isOtherOnRim ? 0.5f : 1.0f);
  if (isOneOnRim) places[one] = Normalize(places[one] + push) * Radius();
  if (isOtherOnRim) places[other] = Normalize(places[other] - push) * Radius();
}

}  // namespace Features::Minimap
