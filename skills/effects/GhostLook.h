#pragma once
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Player::Skills::Views {

/// Lets a unit look like a shade for as long as this object lives: pale from head to foot, and the world shines
/// through.
class GhostLook {
public:
  explicit GhostLook(Units::UnitReferenceContainer& view);
  GhostLook(GhostLook&&) = default;
  ~GhostLook();

  /// From 0, not to be seen, to 1.
  void SetOpacity(float opacity) const;

private:
  struct Part {
    Handle<Renderer> Mesh;
    std::vector<std::shared_ptr<const Material>> Solid;  // what it was before
  };

  std::vector<Part> _parts;
};

}  // namespace Features::Player::Skills::Views
