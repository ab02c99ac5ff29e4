/*
 * Keeps two lists of processors for each side of a hit and each unit, and passes damage through
 * them. Each preprocessor receives the previous one's result; postprocessors are told the final
 * damage and return nothing. Both passes reach their lists through Find, so a unit without
 * processors costs a lookup and no entry.
 */
#include "units/combat/DamageProcessService.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::DamageProcessors {
namespace {

// Removes one entry, matched by address. A processor that was added twice needs two removals, and
// an unlisted one changes nothing.
template <class T>
void RemoveFirst(std::vector<T*>& list, T& processor) {
  auto found = std::ranges::find(list, &processor);
  if (found != list.end()) list.erase(found);
}

}  // namespace

void DamageProcessService::AddPreprocessor(const UnitId& unitId, DamageSide side, IDamagePreprocessor& preprocessor) {
  _processors[side][unitId].Before.push_back(&preprocessor);
}

void DamageProcessService::RemovePreprocessor(const UnitId& unitId, DamageSide side,
                                              IDamagePreprocessor& preprocessor) {
  if (auto unit = _processors[side].find(unitId); unit != _processors[side].end())
    RemoveFirst(unit->second.Before, preprocessor);
}

void DamageProcessService::AddPostprocessor(const UnitId& unitId, DamageSide side,
                                            IDamagePostprocessor& postprocessor) {
  _processors[side][unitId].After.push_back(&postprocessor);
}

void DamageProcessService::RemovePostprocessor(const UnitId& unitId, DamageSide side,
                                               IDamagePostprocessor& postprocessor) {
  if (auto unit = _processors[side].find(unitId); unit != _processors[side].end())
    RemoveFirst(unit->second.After, postprocessor);
}

void DamageProcessService::Clear(const UnitId& unitId) {
  for (auto& [side, units] : _processors) units.erase(unitId);
}

const DamageProcessService::Processors& DamageProcessService::Find(const Wound& wound, DamageSide side) const {
  // One shared empty object stands for a missing side or unit, so the returned reference stays
  // valid.
  static const Processors None;
  auto units = _processors.find(side);
  if (units == _processors.end()) return None;
  auto unit = units->second.find(side == DamageSide::Dealt ? wound.Attacker : wound.Target);
  return unit == units->second.end() ? None : unit->second;
}

// Both look the list up again at each step: a preprocessor may remove itself, and reflected damage may despawn a unit
// with all its processors.

float DamageProcessService::PreprocessDamage(const Wound& wound) {
  float damage = wound.Damage;
  // Running backwards lets a processor erase itself without moving those still to come: if index 2
  // of three goes, 1 and 0 keep their places. The size check skips indexes that vanished with a
  // cleared unit.
  for (DamageSide side : {DamageSide::Dealt, DamageSide::Taken})
    for (size_t i = Find(wound, side).Before.size(); i-- > 0;)
      if (const auto& processors = Find(wound, side).Before; i < processors.size())
        damage = processors[i]->Preprocess(damage, wound);
  return damage;
}

void DamageProcessService::PostprocessDamage(float damage, const Wound& wound) {
  // The size is read again after each call, so the loop ends if a reaction clears the list.
  for (DamageSide side : {DamageSide::Dealt, DamageSide::Taken})
    for (size_t i = 0; i < Find(wound, side).After.size(); i++) Find(wound, side).After[i]->Postprocess(damage, wound);
}

}  // namespace Features::Player::Skills::DamageProcessors

template struct Core::Service<Features::Player::Skills::DamageProcessors::DamageProcessService>;
