#include "units/combat/DamageProcessService.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::DamageProcessors {
namespace {

template <class T>
void RemoveFirst(std::vector<T*>& list, T& processor) {
  auto found = std::ranges::find(list, &processor);
  if (found != list.end()) list.erase(found);
}

}  // namespace

void DamageProcessService::AddPreprocessor(const UnitId& unitId, bool outgoing, IDamagePreprocessor& preprocessor) {
  _processors[outgoing][unitId].Before.push_back(&preprocessor);
}

void DamageProcessService::RemovePreprocessor(const UnitId& unitId, bool outgoing, IDamagePreprocessor& preprocessor) {
  if (auto unit = _processors[outgoing].find(unitId); unit != _processors[outgoing].end())
    RemoveFirst(unit->second.Before, preprocessor);
}

void DamageProcessService::AddPostprocessor(const UnitId& unitId, bool outgoing, IDamagePostprocessor& postprocessor) {
  _processors[outgoing][unitId].After.push_back(&postprocessor);
}

void DamageProcessService::RemovePostprocessor(const UnitId& unitId, bool outgoing,
                                               IDamagePostprocessor& postprocessor) {
  if (auto unit = _processors[outgoing].find(unitId); unit != _processors[outgoing].end())
    RemoveFirst(unit->second.After, postprocessor);
}

void DamageProcessService::Clear(const UnitId& unitId) {
  for (auto& units : _processors) units.erase(unitId);
}

const DamageProcessService::Processors& DamageProcessService::Find(const Hit& hit, bool outgoing) const {
  static const Processors None;
  auto unit = _processors[outgoing].find(outgoing ? hit.SourceId : hit.TargetId);
  return unit == _processors[outgoing].end() ? None : unit->second;
}

// Both look the list up anew at each step: a processor may take itself off, and damage that is thrown back may take a
// unit off the field with all that it carries.

float DamageProcessService::PreprocessDamage(float damage, const Hit& hit) {
  for (bool outgoing : {true, false})
    for (size_t i = Find(hit, outgoing).Before.size(); i-- > 0;)
      if (const auto& processors = Find(hit, outgoing).Before; i < processors.size())
        damage = processors[i]->Preprocess(damage, hit);
  return damage;
}

void DamageProcessService::PostprocessDamage(float damage, const Hit& hit) {
  for (bool outgoing : {true, false})
    for (size_t i = 0; i < Find(hit, outgoing).After.size(); i++)
      Find(hit, outgoing).After[i]->Postprocess(damage, hit);
}

}  // namespace Features::Player::Skills::DamageProcessors

template struct Core::Service<Features::Player::Skills::DamageProcessors::DamageProcessService>;
