#include "wiring/contexts/ArenaContext.h"

#include "core/context/HubParameters.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"

namespace Wiring {

void ArenaContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  features.Add<Features::Units::UnitLooksService>();  // everybody comes dressed
  AddDefaultFeatures(features);
}

}  // namespace Wiring
