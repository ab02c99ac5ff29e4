#include "hub/HubClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "hub/MarkerBadgesWidget.h"

namespace Features::Hub {

void AddHubClasses() {
  ComponentClasses::Add<MarkerBadgeWidget>();
  ComponentClasses::Add<MarkerBadgesWidget>();
}

}  // namespace Features::Hub
