#include "wiring/contexts/ArenaContext.h"

#include "core/context/HubParameters.h"
#include "wiring/contexts/DefaultFeatures.h"

namespace Wiring {

void ArenaContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  AddDefaultFeatures(features);
}

}  // namespace Wiring
