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
  _units[unitId].Side(outgoing).Before.push_back(&preprocessor);
}

void DamageProcessService::RemovePreprocessor(const UnitId& unitId, bool outgoing, IDamagePreprocessor& preprocessor) {
  if (auto unit = _units.find(unitId); unit != _units.end())
    RemoveFirst(unit->second.Side(outgoing).Before, preprocessor);
}

void DamageProcessService::AddPostprocessor(const UnitId& unitId, bool outgoing, IDamagePostprocessor& postprocessor) {
  _units[unitId].Side(outgoing).After.push_back(&postprocessor);
}

void DamageProcessService::RemovePostprocessor(const UnitId& unitId, bool outgoing,
                                               IDamagePostprocessor& postprocessor) {
  if (auto unit = _units.find(unitId); unit != _units.end())
    RemoveFirst(unit->second.Side(outgoing).After, postprocessor);
}

float DamageProcessService::Preprocess(float damage, const Hit& hit, bool outgoing) {
  auto processors = [&]() -> std::vector<IDamagePreprocessor*>* {  // a processor may change the lists
    auto unit = _units.find(outgoing ? hit.SourceId : hit.TargetId);
    return unit == _units.end() ? nullptr : &unit->second.Side(outgoing).Before;
  };
  auto* list = processors();
  for (size_t at = list ? list->size() : 0; at-- > 0; list = processors())
    if (list && at < list->size()) damage = (*list)[at]->Preprocess(damage, hit);
  return damage;
}

float DamageProcessService::PreprocessDamage(float damage, const Hit& hit) {
  return Preprocess(Preprocess(damage, hit, true), hit, false);
}

void DamageProcessService::PostprocessDamage(float damage, const Hit& hit) {
  for (bool outgoing : {true, false}) {
    auto unit = _units.find(outgoing ? hit.SourceId : hit.TargetId);
    if (unit == _units.end()) continue;
    for (IDamagePostprocessor* processor : std::vector(unit->second.Side(outgoing).After))
      processor->Postprocess(damage, hit);
  }
}

}  // namespace Features::Player::Skills::DamageProcessors

template struct Core::Service<Features::Player::Skills::DamageProcessors::DamageProcessService>;
