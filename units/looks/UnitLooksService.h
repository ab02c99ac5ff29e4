#pragma once
#include "shared/data/Items.h"
#include "units/registry/UnitsService.h"

namespace Features::Units {

using Items::Views::ItemView;
using Network::Shared::Configs::Items::ItemInstance;

/// Dresses units: clothes follow the body's skeleton, weapons hang in the hands. Every new unit gets what its type
/// wears by itself. Who equips a unit tells this service of each change.
///
/// What has no model, no place on the body or no bone there is named in the log and left out.
class UnitLooksService {
public:
  UnitLooksService(UnitsService& unitsService, const ResourcesService& resourcesService);

  /// Puts the clothes of these items on, and what the type wears by itself where there are none.
  void RefreshEquipmentVisual(UnitReferenceContainer& view, const UnitData& data,
                              std::span<const ItemInstance> items) const;

  /// Hangs an item on the body. None when it isn't one to be seen there.
  ItemView* AddItemVisual(UnitReferenceContainer& view, const ItemInstance& item) const;
  void RemoveItemVisual(UnitReferenceContainer& view, ItemView& itemView) const;

  /// Lets the unit's attacks sound like what it holds.
  void RefreshSounds(UnitReferenceContainer& view, std::span<const ItemInstance> items) const;

  /// A dressed figure for windows: no unit, it only stands at the origin on the layer "Preview", in a light of its own.
  /// The caller destroys it. None when the type has no model.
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
