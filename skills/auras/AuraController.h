#pragma once
#include "shared/data/configs/AurasConfigs.h"
#include "skills/casting/HeldEffect.h"
#include "units/registry/UnitsService.h"
#include "units/teams/TeamsService.h"

namespace Features::Auras {

using Network::Shared::Configs::Auras::AuraData;
using Teams::RelationType;
using Units::UnitId;

/// One aura around one unit, its carrier. It shows a ring around the carrier and a sign on everybody whom it touches;
/// what it does to them is said by its kind, a class derived from this one.
class AuraController {
public:
  AuraController(const Units::UnitsService& unitsService, const Teams::TeamsService& teamsService,
                 ComponentsPoolService& componentsPoolService)
      : _unitsService(unitsService), _teamsService(teamsService), _componentsPoolService(componentsPoolService) {}
  virtual ~AuraController() = default;

  void AddAura(const AuraData& data, const UnitId& carrierId);
  /// Lets go of everybody.
  void RemoveAura();

  // Somebody has come near or left. Those who are none of the aura's business, and the carrier, are left alone.
  void AddUnitEffect(const UnitId& unitId);
  void RemoveUnitEffect(const UnitId& unitId) { _touched.erase(unitId); }

  /// Called in each frame.
  virtual void Update() {}

protected:
  /// What a touched unit suffers or enjoys. It lasts until this object goes.
  using Touch = std::shared_ptr<void>;

  /// How the carrier's team regards those whom the aura touches.
  virtual RelationType Relation() const = 0;
  /// An aura for friends touches its carrier, too.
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
