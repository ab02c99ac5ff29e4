#include "skills/auras/AuraController.h"

#include "core/pool/PoolExtensions.h"

namespace Features::Auras {

void AuraController::AddAura(const AuraData& data, const UnitId& carrierId) {
  _data = &data;
  _carrierId = carrierId;
  _carrier.Sign = Show(data.OwnerEffect, carrierId);
  if (Relation() == RelationType::Ally) _carrier.Change = OnAddUnitEffect(carrierId);
  OnAuraAdded();
}

void AuraController::RemoveAura() {
  Hide(_data->OwnerEffect, _carrier.Sign);
  _carrier = {};
  while (!_touched.empty()) RemoveUnitEffect(UnitId(_touched.begin()->first));
  OnAuraRemoved();
}

void AuraController::AddUnitEffect(const UnitId& unitId) {
  if (unitId == _carrierId || _touched.contains(unitId) ||
      _teamsService.GetRelationType(_carrierId, unitId) != Relation())
    return;
  constexpr float Man = 1.8f;  // for whose height the signs are made
  auto sign = Show(_data->TargetEffect, unitId);
  if (sign) sign->GetTransform().SetLocalScale(Vector3(_unitsService.GetInfo(unitId).Height / Man));
  _touched[unitId] = {sign, OnAddUnitEffect(unitId)};
}

void AuraController::RemoveUnitEffect(const UnitId& unitId) {
  auto touched = _touched.extract(unitId);
  if (!touched.empty()) Hide(_data->TargetEffect, touched.mapped().Sign);
}

Handle<EffectReferenceContainer> AuraController::Show(const Text& path, const UnitId& unitId) {
  if (path.IsNoneOrEmpty()) return nullptr;
  Transform& unit = _unitsService.GetUnitView(unitId).GetTransform();
  auto& effect = _componentsPoolService.Pop<EffectReferenceContainer>(path, unit.Position(), NoRotation, &unit);
  effect.ParticleSystem().Play();
  effect.SetLockRotation(true);
  return effect;
}

void AuraController::Hide(const Text& path, const Handle<EffectReferenceContainer>& effect) {
  if (effect) StopAndPushEffect(_componentsPoolService, path, *effect);
}

}  // namespace Features::Auras
