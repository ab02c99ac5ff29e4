#pragma once
#include "units/registry/UnitId.h"

namespace Features::Player {

/// The people of a scene with whom the hero can talk.
class INPCService {
public:
  virtual ~INPCService() = default;

  virtual const std::vector<Units::UnitId>& NPCs() const = 0;
  virtual void AddNpc(const Units::UnitId& unitId) = 0;
  virtual void RemoveNpc(const Units::UnitId& unitId) = 0;
};

}  // namespace Features::Player
