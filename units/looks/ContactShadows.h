#pragma once
#include "engine/render/Renderer.h"
#include "units/registry/UnitsService.h"

namespace Features::Units {

/// Round shadows below all who stand, so that nobody seems to float on devices that draw no real ones.
class ContactShadows {
public:
  explicit ContactShadows(const UnitsService& unitsService);
  ~ContactShadows();

private:
  class Spots : public Renderer {
  public:
    Spots();
    Bounds WorldBounds() const override { return {Vector3(0), Vector3(1000)}; }
    void Collect(DrawList& list) const override;

    const UnitsService* Units = nullptr;
  };

  Handle<Spots> _spots;
};

}  // namespace Features::Units
