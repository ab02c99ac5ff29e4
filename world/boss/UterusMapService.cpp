/*
 * Supplies the boss hall's map by loading one fixed minimap resource in the constructor and
 * handing it to `DrawnMapService`.
 */
#include "world/boss/UterusMapService.h"

#include "core/container/Service.h"

namespace Features::Bosses {

UterusMapService::UterusMapService(const ResourcesService& resourcesService)
    : DrawnMapService(resourcesService.NeedResource<Minimap::MinimapData>("Textures/Rendered/Minimap/uterusMinimap")) {}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusMapService>;
