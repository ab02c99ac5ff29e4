#pragma once
#include "units/registry/UnitId.h"

namespace Features::Player::Skills::DamageProcessors {

using Units::UnitId;

/// One hit on its way from its source to its target.
struct Hit {
  UnitId SourceId;
  UnitId TargetId;
  bool Pure = false;  // must not be thrown back at its source
  Text MetaSkillId;   // what deals it; none for a basic attack
};

/// Changes the damage of a hit before it is taken: armour, evasion, a magic shield.
class IDamagePreprocessor {
public:
  virtual ~IDamagePreprocessor() = default;
  virtual float Preprocess(float damage, const Hit& hit) = 0;
};

/// Acts on a hit that was taken: stolen life, reflection.
class IDamagePostprocessor {
public:
  virtual ~IDamagePostprocessor() = default;
  virtual void Postprocess(float damage, const Hit& hit) = 0;
};

/// What happens to damage between the blow and the wound. Units carry processors for the damage that they deal and for
/// the damage that they take. Processors stay their owners', who take them back before they go.
class DamageProcessService {
public:
  void AddPreprocessor(const UnitId& unitId, bool outgoing, IDamagePreprocessor& preprocessor);
  void RemovePreprocessor(const UnitId& unitId, bool outgoing, IDamagePreprocessor& preprocessor);
  void AddPostprocessor(const UnitId& unitId, bool outgoing, IDamagePostprocessor& postprocessor);
  void RemovePostprocessor(const UnitId& unitId, bool outgoing, IDamagePostprocessor& postprocessor);
  /// Drops everything that a unit carries.
  void Clear(const UnitId& unitId);

  /// The damage that is left: first what the source does to it, then the target. Of each side, who came last acts
  /// first, and may take itself off while it does.
  float PreprocessDamage(float damage, const Hit& hit);
  void PostprocessDamage(float damage, const Hit& hit);

private:
  struct Processors {
    std::vector<IDamagePreprocessor*> Before;
    std::vector<IDamagePostprocessor*> After;
  };

  /// The processors that a hit meets at its source, or at its target.
  const Processors& Find(const Hit& hit, bool outgoing) const;

  std::array<std::unordered_map<UnitId, Processors>, 2> _processors;  // for damage taken, for damage dealt
};

}  // namespace Features::Player::Skills::DamageProcessors
