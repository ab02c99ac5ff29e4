#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// More block for whoever stands in an area at the moment. Shields about him show it. It ends with this object.
class AreaBuff {
public:
  AreaBuff(const CastKit& kit, float blockChance) : _kit(kit), _blockChance(blockChance) {}

  /// These units have it from now on, and no others.
  void Cover(const std::vector<UnitId>& unitIds);

private:
  struct Shelter {
    Units::TemporaryModificator Block;
    HeldEffect<EffectReferenceContainer> Shields;
  };

  const CastKit& _kit;
  const float _blockChance;
  std::map<UnitId, Shelter> _covered;
};

}  // namespace Features::Player::Skills
