#include "world/arena/ArenaLootGenerationService.h"

#include "core/container/Service.h"
#include "core/helpers/Collections.h"

namespace Features::Arena {

namespace {

constexpr const char* PointPath = "Prefabs/Effects/ArenaPoint";

}  // namespace

ArenaLootGenerationService::ArenaLootGenerationService(const Units::UnitsService& unitsService,
                                                       Death::DeathService& deathService,
                                                       const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                                       const ArenaGenerationConfigs& arenaGenerationConfigs,
                                                       Core::ComponentsPoolService& componentsPoolService,
                                                       const Items::DropAnimationController& dropAnimationController,
                                                       const Player::Party& party)
    : _unitsService(unitsService),
      _heroId(heroUnitSelectionService.SelectedHeroId()),
      _arenaGenerationConfigs(arenaGenerationConfigs),
      _componentsPoolService(componentsPoolService),
      _dropAnimationController(dropAnimationController),
      _party(party) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &ArenaLootGenerationService::OnUnitDied);
}

void ArenaLootGenerationService::OnUnitDied(const Player::Kill& kill) {
  constexpr float Spread = 0.75f;
  if (!_party.IsKillerOwn(kill.Killer) || !_gainedDropUnits.insert(kill.Unit).second) return;
  const Text& unitType = _unitsService.GetInfo(kill.Unit).UnitType;
  const auto* drop =
      Core::TryGetFirst(_arenaGenerationConfigs.DropChances, [&](auto& chance) { return chance.UnitType == unitType; });
  if (!drop || Random::Range(0.0f, 1.0f) > drop->DropChance) return;
  Vector3 place = _unitsService.GetUnitInstance(kill.Unit).Position();
  for (int i = 0; i < drop->DropCount; i++) {
    Vector2 aside = Random::InsideUnitCircle() * Spread;
    _tasks.Run(DropPoint(place + Vector3(aside.x, 0, aside.y)));
  }
}

Task<> ArenaLootGenerationService::DropPoint(Vector3 position) {
  Handle<ArenaPointView> point = _componentsPoolService.Pop<ArenaPointView>(PointPath, position, NoRotation);
  point->Tracker().GetObject().SetActive(false);
  auto landing = _dropAnimationController.Play(point->GetTransform());
  co_await landing;
  Core::TriggerTracker& tracker = point->Tracker();
  tracker.TriggerEnter.Subscribe(_subscriptions, [this, point](Collider* collider) {
    if (_unitsService.GetBodyOwnerUnitId(*collider) != _heroId) return;
    point->Tracker().Reset();
    _componentsPoolService.Push(PointPath, *point);
    _gatheredPoints++;
  });
  tracker.GetObject().SetActive(true);
}

}  // namespace Features::Arena

template struct Core::Service<Features::Arena::ArenaLootGenerationService>;
