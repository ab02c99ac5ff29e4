/*
 * Ties auras to the lives of units. A spawned unit whose type has auras gets a Carrier entry,
 * which stays until it despawns, while the aura and its trigger sphere come and go with life and
 * death. Bodies entering or leaving the sphere are translated to unit ids and passed to the
 * carrier's aura, and each frame's update is passed to all active auras.
 */
#include "skills/auras/AurasService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/Layers.h"
#include "skills/auras/AuraControllers.h"

namespace Features::Auras {

using namespace Network::Shared::Configs::Auras;

namespace {

// Gives every controller a factory with the same signature, so that plain function pointers fit in
// the table.
template <class T>
std::unique_ptr<AuraController> New(Container& container) {
  return container.CreateInstance<T>();
}

}  // namespace

// Looked up by the exact runtime type of the data. A class derived from a listed one needs its own
// line.
const AurasService::Makers AurasService::Auras = {
    {typeid(FrostAuraData), &New<FrostAuraController>},
    {typeid(FireAuraData), &New<FireAuraController>},
    {typeid(PoisonAuraData), &New<PoisonAuraController>},
    {typeid(SpeedAuraData), &New<SpeedAuraController>},
    {typeid(LifeStealAuraData), &New<LifeStealAuraController>},
    {typeid(DamageReflectionAuraData), &New<DamageReflectionAuraController>},
    {typeid(ProjectileBlockingAuraData), &New<ProjectileBlockingAuraController>},
    {typeid(NoSkillsAuraData), &New<NoSkillsAuraController>},
};

AurasService::AurasService(Container& container, Units::UnitsService& unitsService,
                           EngineWrappers::WorldUpdate& worldUpdate)
    : _container(container), _unitsService(unitsService) {
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &AurasService::OnUnitSpawned);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &AurasService::OnUnitDespawned);
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &AurasService::OnUpdate);
  // Units that spawned before this service existed raise no event for it. The list is copied, so
  // changes to it can't disturb the loop.
  for (const UnitId& unitId : std::vector(unitsService.Units())) OnUnitSpawned(unitId);
}

void AurasService::OnUnitSpawned(const UnitId& unitId) {
  auto unit = _unitsService.GetUnitInstance(unitId);
  const auto& auras = unit.Data.Auras;
  if (auras.empty()) return;
  // With three auras the index must be 0 to 2, so this counts on Random::Range leaving out its
  // upper bound.
  const AuraData& data = *auras[size_t(Random::Range(0, int(auras.size())))];
  if (!Auras.contains(typeid(data))) return;
  auto& carrier = _carriers[unitId] = std::make_unique<Carrier>(data);
  unit.RuntimeStats.Alive().OnChange().Subscribe(carrier->Changes, [this, unitId](bool isAlive) {
    // Removing first does nothing if there is no aura, and ensures that a unit never has two.
    RemoveAura(unitId);
    if (isAlive) AddAura(unitId);
  });
  // The subscription reports changes only, so a unit that is already alive gets its aura here.
  if (unit.IsAlive()) AddAura(unitId);
}

void AurasService::OnUnitDespawned(const UnitId& unitId) {
  // The unit may stand in the range of others. Their effects on it are ended here, without waiting
  // for a trigger exit.
  for (const auto& [carrierId, carrier] : _carriers)
    if (carrier->Aura) carrier->Aura->RemoveUnitEffect(unitId);
  RemoveAura(unitId);
  _carriers.erase(unitId);
}

void AurasService::OnUpdate() {
  for (const auto& [unitId, carrier] : _carriers)
    if (carrier->Aura) carrier->Aura->Update();
}

void AurasService::AddAura(const UnitId& unitId) {
  Carrier& carrier = *_carriers.at(unitId);
  // Neither lookup can fail: OnUnitSpawned makes an entry only for data that is in the table, and
  // adds the aura afterwards.
  carrier.Aura = Auras.at(typeid(carrier.Data))(_container);
  carrier.Aura->AddAura(carrier.Data, unitId);

  // A child of the unit, so the range follows it. It is made after the aura has its data and
  // carrier, which AddUnitEffect needs.
  SceneObject& tracker = SceneObject::Make("AuraTracker", &_unitsService.GetUnitView(unitId).GetTransform());
  tracker.SetLayer(Layers::Number("Aura"));
  auto& sphere = tracker.Add<SphereCollider>();
  sphere.SetRadius(carrier.Data.Range);
  sphere.SetTrigger(true);
  carrier.Tracker = tracker.Add<Core::TriggerTracker>();
  carrier.Tracker->TriggerEnter.Subscribe(carrier.Changes, [this, unitId](const Collider* body) {
    OnTouch(unitId, *body, &AuraController::AddUnitEffect);
  });
  carrier.Tracker->TriggerExit.Subscribe(carrier.Changes, [this, unitId](const Collider* body) {
    OnTouch(unitId, *body, &AuraController::RemoveUnitEffect);
  });
}

// Entering and leaving differ only in the method to call, so that is passed in.
void AurasService::OnTouch(const UnitId& carrierId, const Collider& body, void (AuraController::*tell)(const UnitId&)) {
  const UnitId& unitId = _unitsService.GetBodyOwnerUnitId(body);
  AuraController* aura = _carriers.at(carrierId)->Aura.get();
  // A body may belong to no unit, and the aura is null while the carrier is dead.
  if (aura && !unitId.IsNone()) (aura->*tell)(unitId);
}

void AurasService::RemoveAura(const UnitId& unitId) {
  auto found = _carriers.find(unitId);
  if (found == _carriers.end() || !found->second->Aura) return;
  Carrier& carrier = *found->second;
  if (carrier.Tracker) carrier.Tracker->GetObject().Destroy();
  // Has to be called before the reset, as destroying the controller alone wouldn't run
  // OnAuraRemoved.
  carrier.Aura->RemoveAura();
  carrier.Aura.reset();
}

}  // namespace Features::Auras

template struct Core::Service<Features::Auras::AurasService>;
