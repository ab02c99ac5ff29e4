#include "units/interaction/InteractionController.h"

#include "core/container/Service.h"

namespace Features::Player {

using Units::UnitInstance;

InteractionController::InteractionController(EngineWrappers::WorldUpdate& worldUpdate,
                                             const HeroUnitSelectionService& heroUnitSelectionService,
                                             const Units::UnitsService& unitsService, const PlayerConfig& playerConfig,
                                             const Teams::TeamsService& teamsService, const HeroFeatures& heroFeatures,
                                             const CustomInteractablesService& customInteractablesService,
                                             const INPCService& npcService)
    : _heroId(heroUnitSelectionService.SelectedHeroId()),
      _unitsService(unitsService),
      _playerConfig(playerConfig),
      _teamsService(teamsService),
      _heroFeatures(heroFeatures),
      _customInteractablesService(customInteractablesService),
      _npcService(npcService) {
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &InteractionController::OnUpdate);
}

void InteractionController::UnregisterUnitInteraction(const UnitId& unitId) {
  auto registered = _interactableUnitsInteractions.find(unitId);
  if (registered != _interactableUnitsInteractions.end() && --registered->second <= 0)
    _interactableUnitsInteractions.erase(registered);
}

void InteractionController::OnUpdate() {
  _availableInteractables.clear();
  _nearness.clear();
  auto hero = _unitsService.TryGetUnit(_heroId);
  if (!hero) return;
  _heroPosition = hero->Position();

  for (const UnitId& id : _unitsService.Units())
    if (IsInteractable(id)) AddInteractable(id, InteractableType::Unit, _unitsService.GetUnitInstance(id).Position());
  if (const IWorldItems* items = _heroFeatures.WorldItems)
    for (const ItemInstance& item : items->Items())
      if (const Transform* view = items->FindView(item.ItemId()))
        AddInteractable(item.ItemId(), InteractableType::Item, view->Position());
  for (const auto& object : _customInteractablesService.Interactables())
    if (object.View) AddInteractable(object.Id, InteractableType::Custom, object.View->GetTransform().Position());

  if (!_availableInteractables.empty()) _lastInteractable = _availableInteractables.front().Id;
}

bool InteractionController::IsInteractable(const UnitId& unitId) const {
  if (unitId == _heroId || !_interactableUnitsInteractions.contains(unitId)) return false;
  const auto& npcs = _npcService.NPCs();
  return std::ranges::find(npcs, unitId) != npcs.end() && !_teamsService.AreEnemies(_heroId, unitId);
}

/// Inserts it into the sorted list, after equally near ones.
void InteractionController::AddInteractable(const Text& id, InteractableType type, Vector3 position) {
  constexpr float StayingBonus = 0.5f;
  auto square = [](float value) { return value * value; };
  Vector3 way = position - _heroPosition;
  float distance = glm::dot(way, way);
  if (distance >= square(_playerConfig.InteractableVisibilityRange)) return;

  float nearness = id == _lastInteractable ? distance - StayingBonus : distance;
  auto place = std::ranges::upper_bound(_nearness, nearness);
  _availableInteractables.insert(_availableInteractables.begin() + (place - _nearness.begin()),
                                 {id, type, distance < square(_playerConfig.InteractionRange)});
  _nearness.insert(place, nearness);
}

UnitId InteractionController::GetAttackTarget(const UnitId& unitId, bool checkRange) {
  UnitInstance unit = _unitsService.GetUnitInstance(unitId);
  const Transform& place = unit.View.GetTransform();
  float attackRange = unit.Stats[Units::StatId::AttackRange].Value();

  UnitId best;
  float bestScore = -1;
  for (const UnitId& id : _teamsService.EnemiesWithin(unit, checkRange ? attackRange : Teams::Everywhere)) {
    const Units::UnitReferenceContainer& other = _unitsService.GetUnitView(id);
    Vector3 way = other.GetTransform().Position() - place.Position();
    float nearness = attackRange > 0 ? Clamp01(1 - std::max(unit.View.GapTo(other), 0.0f) / attackRange) : 0;
    float facing = 1 - Clamp01(Angle(OnGround(place.Forward()), OnGround(way)) / 180);
    float score = nearness * _playerConfig.AttackDistanceContribution + facing * _playerConfig.AttackAngleContribution;
    if (unitId == _heroId && id == _lastTarget) score += _playerConfig.AttackStickyFactorContribution;
    if (score > bestScore) {
      best = id;
      bestScore = score;
    }
  }
  if (!best.IsNoneOrEmpty()) _lastTarget = best;
  return best;
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::InteractionController>;
