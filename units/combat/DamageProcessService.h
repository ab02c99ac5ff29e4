#pragma once
#include "units/combat/Wound.h"

namespace Features::Player::Skills::DamageProcessors {

/// Changes damage before it is taken: armour, evasion, a magic shield.
class IDamagePreprocessor {
public:
  virtual ~IDamagePreprocessor() = default;
  /// Returns the remaining damage. `wound` describes the original hit.
  virtual float Preprocess(float damage, const Wound& wound) = 0;
};

/// Reacts to damage that was taken: life steal, reflection.
class IDamagePostprocessor {
public:
  virtual ~IDamagePostprocessor() = default;
  virtual void Postprocess(float damage, const Wound& wound) = 0;
};

/// Which damage of its unit a processor sees.
enum class DamageSide { Taken, Dealt };

/// The damage pipeline. Units have processors for the damage that they deal and for the damage that they take. The
/// service does not own them: each must be removed before it is destroyed.
class DamageProcessService {
public:
  void AddPreprocessor(const UnitId& unitId, DamageSide side, IDamagePreprocessor& preprocessor);
  void RemovePreprocessor(const UnitId& unitId, DamageSide side, IDamagePreprocessor& preprocessor);
  void AddPostprocessor(const UnitId& unitId, DamageSide side, IDamagePostprocessor& postprocessor);
  void RemovePostprocessor(const UnitId& unitId, DamageSide side, IDamagePostprocessor& postprocessor);
  /// Removes all of a unit's processors.
  void Clear(const UnitId& unitId);

  /// Returns the remaining damage. The attacker's processors run first, then the target's. On each side the one added
  /// last runs first, and may remove itself while it runs.
  float PreprocessDamage(const Wound& wound);
  /// The attacker's processors run first, then the target's, each in the order added. None may remove itself meanwhile.
  void PostprocessDamage(float damage, const Wound& wound);

private:
  struct Processors {
    std::vector<IDamagePreprocessor*> Before;
    std::vector<IDamagePostprocessor*> After;
  };

  /// The processors of the wound's attacker, or of its target.
  const Processors& Find(const Wound& wound, DamageSide side) const;

  std::map<DamageSide, std::unordered_map<UnitId, Processors>> _processors;
};

}  // namespace Features::Player::Skills::DamageProcessors
