#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A change to a stat of whoever stands in an area at the moment. It ends with this object.
class AreaBuff {
public:
  AreaBuff(const CastKit& kit, StatId stat, float amount) : _kit(kit), _stat(stat), _amount(amount) {}

  /// These units have it from now on, and no others.
  void Cover(const std::vector<UnitId>& unitIds);

private:
  const CastKit& _kit;
  const StatId _stat;
  const float _amount;
  std::map<UnitId, Units::TemporaryModificator> _covered;
};

}  // namespace Features::Player::Skills
