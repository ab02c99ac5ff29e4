#pragma once
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Player::Skills::Views {

/// Draws a unit with the pale, translucent ghost shader for as long as this object lives.
class GhostLook {
public:
  explicit GhostLook(Units::UnitReferenceContainer& view);
  GhostLook(GhostLook&&) = default;
  ~GhostLook();

  /// From 0 (invisible) to 1.
  void SetOpacity(float opacity) const;

private:
  struct Part {
    Handle<Renderer> Mesh;
    std::vector<std::shared_ptr<const Material>> Solid;  // the original materials
  };

  std::vector<Part> _parts;
};

}  // namespace Features::Player::Skills::Views
