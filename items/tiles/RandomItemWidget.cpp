/*
 * Tints the placeholder with the provider's Base colour for a known rarity, or with opaque black
 * when the rarity is unset.
 */
#include "items/tiles/RandomItemWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(RandomItemWidget)

void RandomItemWidget::Setup(const RandomEquipmentData& equipment, const IItemDataProvider& itemDataProvider) {
  _rarity->Tint = equipment.Rarity ? itemDataProvider.GetRarityColors(*equipment.Rarity).Base : Color{0, 0, 0, 1};
}

}  // namespace Features::Items::Views
