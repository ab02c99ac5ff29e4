#pragma once
#include "shared/data/configs/AurasConfigs.h"
#include "skills/casting/HeldEffect.h"
#include "units/registry/UnitsService.h"
#include "units/teams/TeamsService.h"

namespace Features::Auras {

using Network::Shared::Configs::Auras::AuraData;
using Teams::RelationType;
using Units::UnitId;

/// One aura around one unit, its carrier. It shows a ring around the carrier and a marker effect on each affected unit.
/// Derived classes define what it does to them.
class AuraController {
public:
  AuraController(const Units::UnitsService& unitsService, const Teams::TeamsService& teamsService,
                 ComponentsPoolService& componentsPoolService)
      : _unitsService(unitsService), _teamsService(teamsService), _componentsPoolService(componentsPoolService) {}
  virtual ~AuraController() = default;

  void AddAura(const AuraData& data, const UnitId& carrierId);
  /// Removes the aura's effects from all units.
  void RemoveAura();

  // A unit has entered or left the range. Ignores the carrier, and units whose relation to it isn't Relation().
  void AddUnitEffect(const UnitId& unitId);
  void RemoveUnitEffect(const UnitId& unitId) { _touched.erase(unitId); }

  /// Called in each frame.
  virtual void Update() {}

protected:
  /// Guard for the aura's effect on one unit: the effect ends when it is destroyed.
  using Touch = std::shared_ptr<void>;

  /// The relation of the carrier's team to the units that the aura affects.
  virtual RelationType Relation() const = 0;
  /// An aura for allies also calls this for its carrier.
  virtual Touch OnAddUnitEffect(const UnitId&) { return nullptr; }
  virtual void OnAuraAdded() {}
  virtual void OnAuraRemoved() {}

  template <class T>
  const T& Data() const {
    return dynamic_cast<const T&>(*_data);
  }
  const UnitId& CarrierId() const { return _carrierId; }
  template <class F>
  void VisitTouched(F visit) const {
    for (const auto& [unitId, touched] : _touched) visit(unitId);
  }

  const Units::UnitsService& _unitsService;

private:
  using Sign = Player::Skills::HeldEffect<EffectReferenceContainer>;

  struct Touched {
    Sign Seen;
    Touch Change;
  };

  Sign Show(const Text& path, const UnitId& unitId);

  const Teams::TeamsService& _teamsService;
  ComponentsPoolService& _componentsPoolService;
  const AuraData* _data = nullptr;
  UnitId _carrierId;
  Touched _carrier;
  std::map<UnitId, Touched> _touched;
};

}  // namespace Features::Auras
