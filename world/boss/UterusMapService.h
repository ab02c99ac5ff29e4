#pragma once
#include "core/resources/ResourcesService.h"
#include "world/map/MinimapData.h"

namespace Features::Bosses {

/// The map of the boss's hall.
class UterusMapService : public Minimap::DrawnMapService {
public:
  explicit UterusMapService(const ResourcesService& resourcesService);
};

}  // namespace Features::Bosses
