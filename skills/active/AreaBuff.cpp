/*
 * Keeps the buffed units in step with the latest list: Cover first drops those no longer listed,
 * then adds the new ones, so a unit that stays keeps its single bonus.
 */
#include "skills/active/AreaBuff.h"

namespace Features::Player::Skills {

void AreaBuff::Cover(const std::vector<UnitId>& unitIds) {
  std::erase_if(_covered, [&](const auto& one) { return std::ranges::find(unitIds, one.first) == unitIds.end(); });
  for (const UnitId& unitId : unitIds) {
    auto unit = _kit.Find(unitId);
    // Tested before Raise and Hold, since emplace would otherwise build a second bonus and effect
    // just to discard them.
    if (!unit || _covered.contains(unitId)) continue;
    Transform& feet = unit->View.GetTransform();
    _covered.emplace(unitId,
                     Shelter{_kit.Raise(unitId, StatId::BlockChance, _blockChance),
                             _kit.Hold("Prefabs/Effects/ShieldAuraTarget", feet.Position(), NoRotation, &feet)});
  }
}

}  // namespace Features::Player::Skills
