#pragma once
#include "engine/assets/Atlas.h"
#include "engine/base/Text.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"

namespace Features::Minimap {

/// Something that the map shows: a gate, a merchant.
struct MarkerData {
  Text Type = nullptr;
  const Sprite* Icon = nullptr;
  Handle<Transform> WorldTransform = nullptr;  // what it follows
  Vector2 Position{0};                         // see MinimapService
};

/// Where the hero is on the map.
struct MapPosition {
  Vector2 Offset{0};       // as a marker's
  Vector2 Coordinates{0};  // from the lower left corner of the map, 0 to 1
  float Yaw = 0;
};

/// One view of the map: a window that moves over it, so that the hero stands in the middle.
class MinimapWidget : public Component {
public:
  /// A hidden view drops its icons.
  void Show(bool isShown);

  /// The aspect ratio of the mapped area: its width divided by its depth.
  void SetMinimapRatio(float ratio) { _ratio = ratio; }
  void SetMinimapTexture(const Texture& picture) { _rawImage->Picture = picture; }
  /// Only where the mask is opaque is the map seen.
  void SetMinimapMaskTexture(const Texture& mask);

  void Refresh(const MapPosition& hero, std::span<const MarkerData> markers);

  RECORD(_rawImage, _playerMarker, _background, _mapSize, _borderMarkerScale, _borderMarkerScaleDamping, _markerSize,
         _restrictWithBorders)

private:
  struct Marker {
    Handle<Image> Icon;
    Vector2 Place{0};  // from the middle of the view
    Vector2 Aside{0};  // its offset to avoid overlapping other icons
    bool IsOnRim = false;
  };

  void MatchMarkers(size_t count);
  void SortMarkers(std::span<const MarkerData> markers);
  void PlaceMarkers();
  /// Where the icons lie when those on the rim make room for the others.
  std::vector<Vector2> SpreadRim() const;
  void Part(size_t one, size_t other, std::vector<Vector2>& places) const;
  float Radius() const { return _background->Size().x / 2; }

  Handle<RawImage> _rawImage;
  Handle<RectTransform> _playerMarker;
  Handle<RectTransform> _background;  // holds the icons; half its width is the radius of the rim
  float _mapSize = 1000;              // how wide the whole map would be
  float _borderMarkerScale = 0.75f;   // of icons on the rim
  float _borderMarkerScaleDamping = 4;
  int _markerSize = 64;
  bool _restrictWithBorders = false;  // markers outside the view are clamped to the rim
  float _ratio = 1;
  std::vector<Marker> _markers;
  std::vector<std::pair<float, size_t>> _order;  // draw order: by distance from the middle of the map
};

}  // namespace Features::Minimap
