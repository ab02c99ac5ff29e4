#include "wiring/contexts/DefaultFeatures.h"

#include "core/pool/ComponentsPoolService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCamera.h"
#include "units/registry/UnitsService.h"
#include "units/stats/StatsService.h"
#include "units/teams/TeamsService.h"

namespace Wiring {

using namespace Features;

void AddDefaultFeatures(FeatureList& features) {
  features.Add<Units::UnitsService>();
  features.Add<Teams::TeamsService>();
  features.Add<Units::StatsService>();
  features.AddFromScene<Camera::GameCamera, Camera::IGameCamera>();
  features.Add<UIBuilder::UIBuilderService>();
  features.Add<Core::ComponentsPoolService>();
}

}  // namespace Wiring
