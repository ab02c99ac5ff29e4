#include "wiring/contexts/UterusContext.h"

#include "core/context/HubParameters.h"
#include "wiring/contexts/DefaultFeatures.h"

namespace Wiring {

void UterusContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  AddDefaultFeatures(features);
}

}  // namespace Wiring
