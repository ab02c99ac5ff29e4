#pragma once
#include "engine/ui/graphics/Graphic.h"
#include "ui/items/IItemDataProvider.h"

namespace Features::Items::Views {

/// Stands for a reward that nobody has seen yet: a piece of equipment that will be made when it is taken.
class RandomItemWidget : public Component {
public:
  using RandomEquipmentData = Network::Shared::Configs::Items::RandomEquipmentData;

  /// Shows how rare it will be, or black when nobody knows that either.
  void Setup(const RandomEquipmentData& equipment, const IItemDataProvider& itemDataProvider);

  RECORD(_rarity)

private:
  Handle<Graphic> _rarity;
};

}  // namespace Features::Items::Views
