#include "wiring/contexts/HubContext.h"

#include "core/context/HubParameters.h"
#include "engine/render/Graphics.h"
#include "hub/HubCustomInteractablesService.h"
#include "hub/HubPlayerSpawnService.h"
#include "hub/HubTipsService.h"
#include "hub/NPCService.h"
#include "ui/guides/BetaEndService.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"

namespace Wiring {

using namespace Features;

void HubContext::Load(std::function<void()> callback) {
  Engine::Graphics::Globals().SetSwitch(Engine::PropertyId("ENABLE_LIGHTPROBES"), true);
  SceneContext::Load(std::move(callback));
}

void HubContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Parameters().Get<Core::HubSpawnParameters>());
  features.AddRecord(Parameters().Get<Core::HubLoadParameters>());
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = true});

  features.Add<Units::UnitLooksService>();  // everybody comes dressed
  features.Add<Hub::NPCService, Player::INPCService>();
  features.Add<Hub::HubCustomInteractablesService>();
  features.Add<Hub::HubPlayerSpawnService, World::PlayerSpawnService>();
  features.Add<Beta::BetaEndService>();
  features.Add<Hub::HubTipsService>();
  AddDefaultFeatures(features);
}

}  // namespace Wiring
