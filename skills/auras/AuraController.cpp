/*
 * Applies an aura to its carrier and to the units reported in range, and takes it back. Each
 * affected unit has a Touched entry that owns its marker and its change, so erasing the entry
 * undoes both.
 */
#include "skills/auras/AuraController.h"

namespace Features::Auras {

void AuraController::AddAura(const AuraData& data, const UnitId& carrierId) {
  // Only the address is kept, so the data must outlive the aura.
  _data = &data;
  _carrierId = carrierId;
  _carrier.Seen = Show(data.OwnerEffect, carrierId);
  // AddUnitEffect skips the carrier, so an aura for allies has to be applied to it here.
  if (Relation() == RelationType::Ally) _carrier.Change = OnAddUnitEffect(carrierId);
  OnAuraAdded();
}

void AuraController::RemoveAura() {
  _carrier = {};
  while (!_touched.empty()) RemoveUnitEffect(UnitId(_touched.begin()->first));
  OnAuraRemoved();
}

void AuraController::AddUnitEffect(const UnitId& unitId) {
  // A unit that is already touched is skipped, so a repeated entry can't apply the effect twice.
  if (unitId == _carrierId || _touched.contains(unitId) ||
      _teamsService.GetRelationType(_carrierId, unitId) != Relation())
    return;
  constexpr float Man = 1.8f;  // the unit height that the marker effects are made for
  Sign sign = Show(_data->TargetEffect, unitId);
  // A unit 3.6 high gets a marker of twice the size. The sign is empty if the aura has no target
  // effect.
  if (sign) sign->GetTransform().SetLocalScale(Vector3(_unitsService.GetInfo(unitId).Height / Man));
  _touched.emplace(unitId, Touched{std::move(sign), OnAddUnitEffect(unitId)});
}

AuraController::Sign AuraController::Show(const Text& path, const UnitId& unitId) {
  if (path.IsNoneOrEmpty()) return {};
  Transform& unit = _unitsService.GetUnitView(unitId).GetTransform();
  auto& effect = _componentsPoolService.Pop<EffectReferenceContainer>(path, unit.Position(), NoRotation, &unit);
  effect.ParticleSystem().Play();
  effect.SetLockRotation(true);
  return {_componentsPoolService, path, effect};
}

}  // namespace Features::Auras
