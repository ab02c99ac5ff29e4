#pragma once
#include "engine/ui/graphics/Graphic.h"
#include "ui/items/IItemDataProvider.h"

namespace Features::Items::Views {

/// Placeholder for a random equipment reward, which is generated only when it is claimed.
class RandomItemWidget : public Component {
public:
  using RandomEquipmentData = Network::Shared::Configs::Items::RandomEquipmentData;

  /// Shows the colour of its rarity, or black when the rarity is random too.
  void Setup(const RandomEquipmentData& equipment, const IItemDataProvider& itemDataProvider);

  RECORD(_rarity)

private:
  Handle<Graphic> _rarity;
};

}  // namespace Features::Items::Views
