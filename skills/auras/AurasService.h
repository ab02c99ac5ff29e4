#pragma once
#include "core/container/Container.h"
#include "core/frame/WorldUpdate.h"
#include "core/helpers/TriggerTracker.h"
#include "skills/auras/AuraController.h"

namespace Features::Auras {

/// Gives each unit a random one of its type's auras, active while it is alive. A revived unit keeps the same kind. To
/// add an aura, derive a class from AuraController and add a line to the table in the .cpp.
class AurasService {
public:
  AurasService(Container& container, Units::UnitsService& unitsService, EngineWrappers::WorldUpdate& worldUpdate);
  void Dispose() { _carriers.clear(); }

  /// The controller's factory function for each type of AuraData.
  using Makers = std::map<std::type_index, std::unique_ptr<AuraController> (*)(Container&)>;
  static const Makers Auras;

private:
  struct Carrier {
    explicit Carrier(const AuraData& data) : Data(data) {}

    const AuraData& Data;
    std::unique_ptr<AuraController> Aura;  // null while the carrier is dead
    Handle<Core::TriggerTracker> Tracker;
    Subscriptions Changes;
  };

  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId);
  void OnUpdate();
  void AddAura(const UnitId& unitId);
  void RemoveAura(const UnitId& unitId);
  void OnTouch(const UnitId& carrierId, const Collider& body, void (AuraController::*tell)(const UnitId&));

  Container& _container;
  const Units::UnitsService& _unitsService;
  std::unordered_map<UnitId, std::unique_ptr<Carrier>> _carriers;
  Subscriptions _subscriptions;
};

}  // namespace Features::Auras
