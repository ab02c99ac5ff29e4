#pragma once
#include "units/combat/Wound.h"

namespace Features::Player::Skills::DamageProcessors {

/// Changes the damage of a wound before it is taken: armour, evasion, a magic shield.
class IDamagePreprocessor {
public:
  virtual ~IDamagePreprocessor() = default;
  /// What is left of the damage. The wound itself tells how it was struck.
  virtual float Preprocess(float damage, const Wound& wound) = 0;
};

/// Acts on a wound that was taken: stolen life, reflection.
class IDamagePostprocessor {
public:
  virtual ~IDamagePostprocessor() = default;
  virtual void Postprocess(float damage, const Wound& wound) = 0;
};

/// Which damage of its unit a processor sees.
enum class DamageSide { Taken, Dealt };

/// What happens to damage between the blow and the wound. Units carry processors for the damage that they deal and for
/// the damage that they take. Processors stay their owners', who take them back before they go.
class DamageProcessService {
public:
  void AddPreprocessor(const UnitId& unitId, DamageSide side, IDamagePreprocessor& preprocessor);
  void RemovePreprocessor(const UnitId& unitId, DamageSide side, IDamagePreprocessor& preprocessor);
  void AddPostprocessor(const UnitId& unitId, DamageSide side, IDamagePostprocessor& postprocessor);
  void RemovePostprocessor(const UnitId& unitId, DamageSide side, IDamagePostprocessor& postprocessor);
  /// Drops everything that a unit carries.
  void Clear(const UnitId& unitId);

  /// The damage that is left: first what the attacker does to it, then the target. Of each side, who came last acts
  /// first, and may take itself off while it does.
  float PreprocessDamage(const Wound& wound);
  void PostprocessDamage(float damage, const Wound& wound);

private:
  struct Processors {
    std::vector<IDamagePreprocessor*> Before;
    std::vector<IDamagePostprocessor*> After;
  };

  /// The processors that a wound meets at its attacker, or at its target.
  const Processors& Find(const Wound& wound, DamageSide side) const;

  std::map<DamageSide, std::unordered_map<UnitId, Processors>> _processors;
};

}  // namespace Features::Player::Skills::DamageProcessors
