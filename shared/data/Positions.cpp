/*
 * Compares inventory positions and exposes which kind one holds. An InventoryPosition wraps a
 * variant, and std::visit leads each operation to the kind inside, with monostate standing for no
 * position.
 */
#include "shared/data/Positions.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Items::Positions {

bool DropPosition::Similar(const DropPosition& other) const {
  auto near = [](const Math::Vector3Network& a, const Math::Vector3Network& b) {
    // The tolerance holds for each axis, so equality isn't transitive: 0 and 0.0008 match, 0.0008
    // and 0.0016 match, but 0 and 0.0016 don't. Angles are compared as plain numbers, so 0 and 360
    // differ.
    constexpr float Precision = 0.001f;
    return std::abs(a.x - b.x) <= Precision && std::abs(a.y - b.y) <= Precision && std::abs(a.z - b.z) <= Precision;
  };
  return near(other.Position, Position) && near(other.RotationEuler, RotationEuler);
}

bool operator==(const InventoryPosition& a, const InventoryPosition& b) {
  if (&a == &b) return true;
  return std::visit(
      [&]<class TPosition>(const TPosition& position) {
        // Monostate has no Similar, so this branch must be chosen at compile time.
        if constexpr (std::is_same_v<TPosition, std::monostate>) {
          return b.IsNone();
        } else {
          const TPosition* other = b.As<TPosition>();
          return other && position.Similar(*other);
        }
      },
      a._position);
}

const void* InventoryPosition::Get(const std::type_info*& kind) const {
  return std::visit(
      [&]<class TPosition>(const TPosition& position) -> const void* {
        // Set even for no position, where the returned pointer is null.
        kind = &typeid(TPosition);
        return std::is_same_v<TPosition, std::monostate> ? nullptr : &position;
      },
      _position);
}

const KindsOf<InventoryPosition>& InventoryPosition::AllKinds() {
  static const auto kinds = KindsOf<InventoryPosition>()
                                .Add<BeltInventoryPosition>(0)
                                .Add<CellInventoryPosition>(1)
                                .Add<DropPosition>(2)
                                .Add<EquipmentInventoryPosition>(3);
  return kinds;
}

DESCRIBE(BeltInventoryPosition)
DESCRIBE(CellInventoryPosition)
DESCRIBE(DropPosition)
DESCRIBE(EquipmentInventoryPosition)

}  // namespace Network::Shared::Configs::Items::Positions
