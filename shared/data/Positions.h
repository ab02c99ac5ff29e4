#pragma once
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Items::Positions {

/// A slot of the potion belt.
struct BeltInventoryPosition {
  int32_t Position = 0;
  RECORD(Position)

  bool Similar(const BeltInventoryPosition& other) const { return other.Position == Position; }
};

/// A cell of a backpack grid.
struct CellInventoryPosition {
  Math::Vector2IntNetwork Coordinates;
  RECORD(Coordinates)

  bool Similar(const CellInventoryPosition& other) const { return other.Coordinates == Coordinates; }
};

/// A spot on the ground of the world.
struct DropPosition {
  Math::Vector3Network Position;
  Math::Vector3Network RotationEuler;
  RECORD(Position, RotationEuler)

  /// Allows for a difference of 0.001 in each component.
  bool Similar(const DropPosition& other) const;
};

/// A slot for equipment, and for a two-handed piece the kind of the other slot that it takes as well.
struct EquipmentInventoryPosition {
  Items::EquipmentType EquipmentType{};
  Items::EquipmentType SecondEquipmentType{};
  int32_t Index = 0;
  RECORD(EquipmentType, SecondEquipmentType, Index)

  EquipmentInventoryPosition() = default;
  explicit EquipmentInventoryPosition(Items::EquipmentType equipmentType,
                                      Items::EquipmentType secondEquipmentType = Items::EquipmentType::None,
                                      int32_t index = 0)
      : EquipmentType(equipmentType), SecondEquipmentType(secondEquipmentType), Index(index) {}

  bool Similar(const EquipmentInventoryPosition& other) const {
    return other.EquipmentType == EquipmentType && other.Index == Index;
  }
};

/// Where an item is: one of the four kinds above, or none while it has no place.
class InventoryPosition {
public:
  InventoryPosition() = default;
  InventoryPosition(std::nullptr_t) {}
  InventoryPosition(BeltInventoryPosition position) : _position(position) {}
  InventoryPosition(CellInventoryPosition position) : _position(position) {}
  InventoryPosition(DropPosition position) : _position(position) {}
  InventoryPosition(EquipmentInventoryPosition position) : _position(position) {}

  bool IsNone() const { return std::holds_alternative<std::monostate>(_position); }

  /// The position as one of the four kinds; null when it is another kind.
  template <class TPosition>
  const TPosition* As() const {
    return std::get_if<TPosition>(&_position);
  }

  /// Whether both denote the same place. None equals only none.
  friend bool operator==(const InventoryPosition& a, const InventoryPosition& b);

  static const Engine::KindsOf<InventoryPosition>& AllKinds();
  const void* Get(const std::type_info*& kind) const;
  template <class TPosition>
  TPosition& Emplace() {
    return _position.emplace<TPosition>();
  }

private:
  std::variant<std::monostate, BeltInventoryPosition, CellInventoryPosition, DropPosition, EquipmentInventoryPosition>
      _position;
};

}  // namespace Network::Shared::Configs::Items::Positions
