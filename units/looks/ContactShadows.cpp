#include "units/looks/ContactShadows.h"

#include "core/container/Service.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/Quality.h"

namespace Features::Units {

ContactShadows::ContactShadows(const UnitsService& unitsService)
    : _spots(SceneObject::Make("ContactShadows").Add<Spots>()) {
  _spots->Units = &unitsService;
}

ContactShadows::~ContactShadows() {
  if (_spots) _spots->SetEnabled(false);  // the scene outlives its services when building them throws
}

ContactShadows::Spots::Spots() {
  ReceiveShadows = CastShadows = false;
  SetMaterial(std::make_shared<Material>("RPG/Particles/ContactShadow"));
}

void ContactShadows::Spots::Collect(DrawList& list) const {
  constexpr float Size = 2.1f;  // of a shadow, in radii of the unit
  constexpr ColorBytes Black{0, 0, 0, 255};
  if (Quality::Shadows != ShadowQuality::Off) return;
  std::vector<SpriteVertex> corners;
  for (const UnitId& unitId : Units->Units()) {
    UnitInstance unit = Units->GetUnitInstance(unitId);
    Vector3 middle = unit.Position();
    float reach = Size * unit.View.Body().Radius();
    if (!unit.IsAlive() || !list.ViewFrustum().MayIntersect({middle, Vector3(reach)})) continue;
    for (Vector2 corner : {Vector2(0, 0), {1, 0}, {0, 1}, {1, 1}}) {
      Vector2 way = (corner * 2.0f - 1.0f) * reach;
      corners.push_back({Vector4(middle + Vector3(way.x, 0, way.y), 1), corner, Black});
    }
  }
  if (!corners.empty()) std::ranges::copy(corners, list.AddSprites(corners.size() / 4).begin());
}

}  // namespace Features::Units

template struct Core::Service<Features::Units::ContactShadows>;
