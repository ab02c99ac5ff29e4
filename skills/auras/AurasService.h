#pragma once
#include "core/container/Container.h"
#include "core/frame/WorldUpdate.h"
#include "core/helpers/TriggerTracker.h"
#include "skills/auras/AuraController.h"

namespace Features::Auras {

/// Gives each unit one of the auras that its type may have, for as long as it lives: once chosen, it keeps the kind
/// when it rises again. A new aura is a class derived from AuraController and a line in the table of the .cpp.
class AurasService {
public:
  AurasService(Container& container, Units::UnitsService& unitsService, EngineWrappers::WorldUpdate& worldUpdate);
  void Dispose() { _carriers.clear(); }

  /// What makes the aura for each kind of data.
  using Makers = std::map<std::type_index, std::unique_ptr<AuraController> (*)(Container&)>;
  static const Makers Auras;

private:
  struct Carrier {
    explicit Carrier(const AuraData& data) : Data(data) {}

    const AuraData& Data;
    std::unique_ptr<AuraController> Aura;  // none while it is dead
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
