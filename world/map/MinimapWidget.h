#pragma once
#include "engine/assets/Atlas.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"

namespace Features::Minimap {

/// Something that the map shows: a gate, a merchant.
struct MarkerData {
  Text Type;
  const Sprite* Icon = nullptr;
  Handle<Transform> WorldTransform;  // what it follows
  Vector2 Position{0};               // seen from the middle of the map, as a share of it and mirrored; see MinimapService
};

/// Where the hero is on the map.
struct MapPosition {
  Vector2 Offset{0};       // as a marker's
  Vector2 Coordinates{0};  // from the lower left corner of the map, 0 to 1
  float Yaw = 0;
};

/// One view of the map, with the hero in its middle: he stands still, and the map moves below him.
class MinimapWidget : public Component {
public:
  /// Shows or hides the map and the hero. Hidden, it drops its icons.
  void Show(bool isShown);

  /// The map's width by its depth in the world.
  void SetMinimapRatio(float ratio) { _ratio = ratio; }
  void SetMinimapTexture(const Texture& picture);
  void SetMinimapMaskTexture(const Texture& mask);

  void Refresh(const MapPosition& hero, std::span<const MarkerData> markers);

  RECORD(_mapRectTransform, _rawImage, _mapRectTransformUV, _rawImageUV, _playerMarker, _background, _borderMarkerScale,
         _borderMarkerScaleDamping, _markerSize, _restrictWithBorders)

private:
  void MatchMarkers(size_t count);
  void SortMarkers(std::span<const MarkerData> markers);
  void PlaceMarker(Image& icon, Vector2 fromHero);

  Handle<RectTransform> _mapRectTransform;  // as large as the whole map
  // The picture of the whole map, which moves, or a part of it in a window that stands. A view has one or both.
  Optional<Handle<RawImage>> _rawImage;
  Optional<Handle<RectTransform>> _mapRectTransformUV;
  Optional<Handle<RawImage>> _rawImageUV;
  Handle<RectTransform> _playerMarker;
  Handle<RectTransform> _background;     // holds the icons; half its width is the radius of the rim
  float _borderMarkerScale = 0.75f;      // of icons on the rim
  float _borderMarkerScaleDamping = 4;
  int _markerSize = 64;
  bool _restrictWithBorders = false;     // icons that lie outside are held on the rim
  std::vector<Handle<Image>> _markers;
  std::vector<std::pair<float, size_t>> _order;  // in which icons are drawn: by distance from the middle of the map
  float _ratio = 1;
};

}  // namespace Features::Minimap
