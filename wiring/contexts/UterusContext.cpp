#include "wiring/contexts/UterusContext.h"

#include "core/context/HubParameters.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"

namespace Wiring {

void UterusContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  features.Add<Features::Units::UnitLooksService>();  // everybody comes dressed
  AddDefaultFeatures(features);
}

}  // namespace Wiring
