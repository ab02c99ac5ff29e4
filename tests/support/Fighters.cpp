/*
 * Lines up two teams and keeps them fighting by bringing back whoever falls. Add gives every
 * fighter a fixed id and starting place; Update looks each one up by that id and either leaves it
 * alone, lets Rest time its return, or spawns it anew if the unit is gone.
 */
#include "Fighters.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"

namespace Features {

using Network::Shared::Configs::AI::UnitAIConfig;

void Fighters::Add(int count, const Text& type) {
  float side = _units.GetUnitTypeInfo(type).TeamId == Network::Shared::Configs::Teams::TeamId::King ? -1 : 1;
  for (; count > 0; count--) {
    constexpr int Depth = 6;
    constexpr float Gap = 1.4f;
    // Counted afresh for each newcomer, so later calls continue the formation. The seventh on a
    // side finds 6 friends: file 1, x = 5, z = -1.4.
    auto friends = std::ranges::count_if(_fighters, [side](const Fighter& other) { return other.Start.x * side > 0; });
    auto file = friends / Depth;
    float x = 5 + Gap * float(friends % Depth);
    float z = Gap * float((file + 1) / 2);
    _fighters.push_back({Random::Guid(), type, {x * side, 0, file % 2 == 0 ? z : -z}});
    Spawn(_fighters.back());
  }
}

void Fighters::AddWanted(const char* usual) {
  const char* wanted = std::getenv("FIGHTERS");
  // A variable that is set but empty adds nobody; the usual types serve only when it is not set.
  std::istringstream types(wanted ? wanted : usual);
  for (std::string type; types >> type;) Add(1, type);
}

void Fighters::Update() {
  for (size_t i = 0; i < _fighters.size(); i++) {
    if (auto unit = _units.TryGetUnit(_fighters[i].Id)) {
      if (!unit->IsAlive()) Rest(i, *unit);
    } else {  // its corpse was exploded
      _fighters[i].DownSince = 0;
      Spawn(_fighters[i]);
    }
  }
}

void Fighters::Replace(size_t fighter) {
  _fighters[fighter].DownSince = 0;
  _units.Despawn(_fighters[fighter].Id);
  Spawn(_fighters[fighter]);
}

void Fighters::Spawn(const Fighter& fighter) {
  _units.Spawn(fighter.Id, fighter.Type, fighter.Start, {0, fighter.Start.x < 0 ? 90 : -90, 0}, FindMind(fighter.Type));
}

Text Fighters::FindMind(const Text& type) const {
  for (const auto& mind : _minds.Data)
    if (mind->Id == type) return type;
  const auto& attacks = _units.GetUnitTypeInfo(type).Attacks;
  using Shot = Network::Shared::Configs::Units::Attack::RangeAttackInfoData;
  // The first attack decides, and a unit without attacks counts as melee.
  return !attacks.empty() && dynamic_cast<const Shot*>(attacks.front().get()) ? "Ranged" : "Melee";
}

void Fighters::Rest(size_t index, Units::UnitInstance& unit) {
  constexpr float SecondsDown = 3;
  Fighter& fighter = _fighters[index];
  if (fighter.DownSince == 0) {
    fighter.DownSince = Clock::Time();
    _deaths++;
  }
  if (Clock::Time() - fighter.DownSince < SecondsDown) return;
  // Has to return, as `unit` is despawned by this. The first death, an odd count, ends in a
  // revival.
  if (_deaths % 2 == 0) return Replace(index);
  fighter.DownSince = 0;
  auto& health = unit.RuntimeStats[Units::RuntimeStatId::Health];
  health.Set(health.MaxValue());
  unit.RuntimeStats.Alive().Set(true);
  unit.View.Agent().Warp(fighter.Start);
}

}  // namespace Features

template struct Core::Service<Features::Fighters>;
