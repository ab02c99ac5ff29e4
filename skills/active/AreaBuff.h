#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Extra block chance, shown as shields, for the units currently in an area. It ends when this object is destroyed.
class AreaBuff {
public:
  AreaBuff(const CastKit& kit, float blockChance) : _kit(kit), _blockChance(blockChance) {}

  /// Gives the buff to these units and removes it from all others.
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
