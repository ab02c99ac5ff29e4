#include "wiring/contexts/HubContext.h"

#include "core/context/HubParameters.h"
#include "engine/render/Graphics.h"
#include "ui/guides/BetaEndService.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"
#include "world/HubCustomInteractablesService.h"
#include "world/HubPlayerSpawnService.h"
#include "world/HubTipsService.h"
#include "world/NPCService.h"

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
  features.Add<World::NPCService, Player::INPCService>();
  features.Add<World::HubCustomInteractablesService>();
  features.Add<World::HubPlayerSpawnService, World::PlayerSpawnService>();
  AddDefaultFeatures(features);
  AddHeroFeatures(features);
  features.Add<Beta::BetaEndService>();
  features.Add<World::HubTipsService>();
}

}  // namespace Wiring
