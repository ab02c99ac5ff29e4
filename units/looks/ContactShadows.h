#pragma once
#include "engine/render/Renderer.h"
#include "units/registry/UnitsService.h"

namespace Features::Units {

/// Blob shadows under standing units, so that nobody seems to float when real shadows are off.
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
