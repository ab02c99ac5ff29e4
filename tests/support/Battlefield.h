#pragma once
#include <gtest/gtest.h>

#include "core/analytics/AnalyticsServiceStub.h"
#include "units/combat/AttackController.h"
#include "units/combat/DeathService.h"
#include "units/interaction/InteractionController.h"
#include "UnitsScene.h"

namespace Features::Player {

using namespace Network::Shared::Configs::Units::Attack;
using Death::DeathService;
using Skills::DamageProcessors::DamageProcessService;
using Units::StatId;
using Units::UnitsService;

/// A stub for the NPCs that the hero can interact with.
class People : public INPCService {
public:
  const std::vector<UnitId>& NPCs() const override { return _ids; }
  void AddNpc(const UnitId& id) override { _ids.push_back(id); }
  void RemoveNpc(const UnitId& id) override { std::erase(_ids, id); }

private:
  std::vector<UnitId> _ids;
};

/// Two teams of plain fighters on an empty field: knights and imps are enemies. The unit "hero" is the player's.
class Battlefield : public testing::Test, protected UnitsScene {
protected:
  Battlefield();

  using UnitsScene::Run;
  void Spawn(const char* id, const char* type, Vector3 position);
  float Health(const char* id);

  People _people;
  AnalyticsServiceStub _analytics;

private:
  void RegisterTeams();
  void RegisterHero();
};

}  // namespace Features::Player
