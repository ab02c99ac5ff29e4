#pragma once
#include "shared/data/Items.h"
#include "units/registry/UnitsService.h"

namespace Features::Units {

using Items::Views::ItemView;
using Network::Shared::Configs::Items::ItemInstance;

/// Shows equipment on units: clothes are skinned to the body's skeleton, weapons are attached to the hands. Every new
/// unit gets its type's default clothes. Code that equips a unit must call this service on each change.
///
/// An item whose model, attach point or bone is missing is logged and skipped.
class UnitLooksService {
public:
  UnitLooksService(UnitsService& unitsService, const ResourcesService& resourcesService);

  /// Shows the clothes of these items, and the type's defaults in the other slots.
  void RefreshEquipmentVisual(UnitReferenceContainer& view, const UnitData& data,
                              std::span<const ItemInstance> items) const;

  /// Attaches an item's model to the body. Null when the item is not one that is shown there.
  ItemView* AddItemVisual(UnitReferenceContainer& view, const ItemInstance& item) const;
  void RemoveItemVisual(UnitReferenceContainer& view, ItemView& itemView) const;

  /// Sets the unit's attack sounds from the items it holds.
  void RefreshSounds(UnitReferenceContainer& view, std::span<const ItemInstance> items) const;

  /// Builds an equipped preview model for windows. It is not a unit: it stands at the origin on the layer "Preview",
  /// with its own lighting. The caller destroys it. Null when the type has no model.
  UnitReferenceContainer* BuildPreviewModel(const UnitId& unitId, std::span<const ItemInstance> items) const;
  UnitReferenceContainer* BuildPreviewModelByType(const Text& unitType, std::span<const ItemInstance> items) const;

private:
  void OnUnitSpawned(const UnitId& unitId);
  template <class T>
  const T* LoadModel(const Text& path) const;
  void PutOn(UnitReferenceContainer& view, EquipmentType slot, const Text& model) const;
  void AddAttachments(UnitReferenceContainer& view, const UnitData& data) const;

  const UnitsService& _unitsService;
  const ResourcesService& _resourcesService;
  std::shared_ptr<const std::vector<LightProbe>> _previewLight;
  Subscriptions _subscriptions;
};

}  // namespace Features::Units
