/*
 * Treats an enumeration value as known when EnumName has a name for its number.
 */
#include "shared/data/KnownValues.h"

#include "engine/base/EnumNames.h"

namespace Network::Shared::Configs::Items {

bool IsKnown(Stats::StatId stat) { return !EnumName(stat).empty(); }
bool IsKnown(Stats::ModificationType type) { return !EnumName(type).empty(); }

bool IsKnown(const Positions::InventoryPosition& position) {
  // An equipment position also depends on its slot type; other kinds only have to be something
  // other than none.
  auto* slot = position.As<Positions::EquipmentInventoryPosition>();
  return slot ? !EnumName(slot->EquipmentType).empty() : !position.IsNone();
}

}  // namespace Network::Shared::Configs::Items
