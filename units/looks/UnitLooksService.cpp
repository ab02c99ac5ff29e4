#include "units/looks/UnitLooksService.h"

#include "core/container/Service.h"
#include "engine/assets/Assets.h"
#include "engine/base/EnumNames.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Template.h"
#include "shared/data/Components.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "shared/data/Positions.h"
#include "units/looks/PreviewSH.h"
#include "units/looks/UnitAnimationController.h"

namespace Features::Units {

using Network::AsEngineVector;
using Network::Shared::Configs::Items::Positions::EquipmentInventoryPosition;
using Network::Shared::Configs::Math::Vector3Network;
using Network::Shared::Configs::Units::AdditionalAttachment;
using Network::Shared::Configs::Units::DefaultAttachment;
using namespace Network::Shared::Configs::Items::Components;

namespace {

/// The slots whose models are skinned meshes over the body.
constexpr EquipmentType VisualSlots[] = {EquipmentType::Helmet, EquipmentType::Beard, EquipmentType::Head,
                                         EquipmentType::Armor,  EquipmentType::Boots, EquipmentType::Gloves};

/// The model for a slot: that of the first item in it, or the unit type's default.
Text ModelFor(EquipmentType slot, const UnitData& data, std::span<const ItemInstance> items) {
  for (const ItemInstance& item : items)
    if (const auto* equipment = item.GetComponent<EquipmentComponent>(); equipment && equipment->Type == slot)
      return item.GetComponent<SkinnedAttachComponent>() ? item.Model() : Text();
  auto own = std::ranges::find(data.DefaultAttachments, slot, &DefaultAttachment::Type);
  return own == data.DefaultAttachments.end() ? Text() : own->Model;
}

/// An item's attach point, by the slot that it is in or belongs in.
const SlotAttachPoint* FindPlace(const ItemInstance& item) {
  const auto* attach = item.GetComponent<AttachComponent>();
  if (!attach) return nullptr;
  const auto* position = item.Position().As<EquipmentInventoryPosition>();
  const auto* equipment = item.GetComponent<EquipmentComponent>();
  EquipmentType slot = position ? position->EquipmentType : equipment ? equipment->Type : EquipmentType::None;
  auto place = std::ranges::find(attach->SlotAttachPoints, slot, &SlotAttachPoint::SlotType);
  if (place != attach->SlotAttachPoints.end()) return &*place;
  Log::Error("{} has no place on the body for the slot {}", item.Model(), EnumName(slot));
  return nullptr;
}

/// Instantiates a model at an attach point of the body.
SceneObject* Attach(const SceneObject& model, UnitReferenceContainer& view, AttachPoint point,
                    const Vector3Network& offset, const Vector3Network& rotation) {
  Transform* place = view.FindAttachPoint(point);
  if (!place) {
    Log::Error("{} has no place {} for {}", view.GetObject().Name(), EnumName(point), model.Name());
    return nullptr;
  }
  SceneObject& copy = Instantiate(model, *place);
  copy.GetTransform().SetLocalPose(AsEngineVector(offset), FromEuler(AsEngineVector(rotation)));
  return &copy;
}

/// All clothes of a unit share one bounding box, so that none is culled at the edge of the screen before the others.
void UnifyBounds(UnitReferenceContainer& view) {
  Bounds all;
  for (auto& [slot, parts] : view.EquipmentSkinnedMeshes)
    for (auto& part : parts) all = all.Joined(part->LocalBounds);
  for (auto& [slot, parts] : view.EquipmentSkinnedMeshes)
    for (auto& part : parts) part->LocalBounds = all;
}

}  // namespace

UnitLooksService::UnitLooksService(UnitsService& unitsService, const ResourcesService& resourcesService)
    : _unitsService(unitsService), _resourcesService(resourcesService) {
  if (const auto* light = resourcesService.LoadResource<Rendering::PreviewSH>("Configs/PreviewSH"))
    _previewLight = light->MakeProbes();
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &UnitLooksService::OnUnitSpawned);
  for (const UnitId& unitId : unitsService.Units()) OnUnitSpawned(unitId);
}

void UnitLooksService::OnUnitSpawned(const UnitId& unitId) {
  RefreshEquipmentVisual(_unitsService.GetUnitView(unitId), _unitsService.GetInfo(unitId), {});
}

template <class T>
const T* UnitLooksService::LoadModel(const Text& path) const {
  const T* model = _resourcesService.LoadResource<T>(path.View());
  if (!model) Log::Error("model not found {}!", path);
  return model;
}

void UnitLooksService::RefreshEquipmentVisual(UnitReferenceContainer& view, const UnitData& data,
                                              std::span<const ItemInstance> items) const {
  for (EquipmentType slot : VisualSlots) {
    if (auto worn = view.EquipmentSkinnedMeshes.extract(slot))
      for (auto& part : worn.mapped()) part->GetObject().Destroy();
    if (Text model = ModelFor(slot, data, items); !model.View().empty()) PutOn(view, slot, model);
  }
  if (view.AdditionalAttachments.empty()) AddAttachments(view, data);
  view.AnimatorProxy().Reset();
  UnifyBounds(view);
}

void UnitLooksService::PutOn(UnitReferenceContainer& view, EquipmentType slot, const Text& model) const {
  const auto* armor = LoadModel<Items::Views::ArmorView>(model);
  if (!armor) return;
  for (const auto& original : armor->AllParts()) {
    SkinnedMeshRenderer& part = Instantiate(*original, view.GetTransform());
    part.GetObject().SetLayer(Layers::Number("Unit"));
    part.SetRootBone(view.Armature());
    // A bone that the body lacks keeps its entry in the list, because the mesh refers to bones by index.
    if (!view.Armature() || !part.BindTo(*view.Armature()))
      Log::Error("{} lacks bones for {}", view.GetObject().Name(), model);
    view.EquipmentSkinnedMeshes[slot].push_back(part);
  }
}

void UnitLooksService::AddAttachments(UnitReferenceContainer& view, const UnitData& data) const {
  for (const AdditionalAttachment& attachment : data.AdditionalAttachments)
    if (const auto* model = LoadModel<ObjectTemplate>(attachment.Model))
      if (SceneObject* added =
              Attach(model->Root(), view, attachment.PointName, attachment.Offset, attachment.Rotation))
        view.AdditionalAttachments.push_back(added->GetTransform());
}

ItemView* UnitLooksService::AddItemVisual(UnitReferenceContainer& view, const ItemInstance& item) const {
  const SlotAttachPoint* place = FindPlace(item);
  const auto* model = place ? LoadModel<ItemView>(item.Model()) : nullptr;
  if (!model) return nullptr;
  SceneObject* added = Attach(model->GetObject(), view, place->PointName, place->Offset, place->Rotation);
  if (!added) return nullptr;
  for (MeshRenderer* part : added->FindAllInChildren<MeshRenderer>())
    part->GetObject().SetLayer(Layers::Number("Unit"));
  return view.AttachedViews.emplace_back(added->Get<ItemView>()).Get();
}

void UnitLooksService::RemoveItemVisual(UnitReferenceContainer& view, ItemView& itemView) const {
  std::erase(view.AttachedViews, &itemView);
  itemView.GetObject().Destroy();
}

void UnitLooksService::RefreshSounds(UnitReferenceContainer& view, std::span<const ItemInstance> items) const {
  view.AttachedSounds.clear();
  auto add = [&](UnitSoundType type, const List<AttackSound>& sounds) {
    if (sounds.IsNone()) return;
    SoundView& added = view.AttachedSounds.emplace_back(type);
    for (const AttackSound& sound : sounds) added.Sounds.push_back(sound.Path);
  };
  for (const ItemInstance& item : items)
    if (const auto* component = item.GetComponent<AttackSoundComponent>()) {
      add(UnitSoundType::Attack, component->AttackSounds);
      add(UnitSoundType::AttackHit, component->HitSounds);
    }
}

UnitReferenceContainer* UnitLooksService::BuildPreviewModel(const UnitId& unitId,
                                                            std::span<const ItemInstance> items) const {
  return BuildPreviewModelByType(_unitsService.GetInfo(unitId).UnitType, items);
}

UnitReferenceContainer* UnitLooksService::BuildPreviewModelByType(const Text& unitType,
                                                                  std::span<const ItemInstance> items) const {
  const UnitData& data = _unitsService.GetUnitTypeInfo(unitType);
  const auto* model = LoadModel<UnitReferenceContainer>(data.Model);
  if (!model) return nullptr;
  UnitReferenceContainer& copy = Instantiate(*model, Placement(Vector3(0), NoRotation).Without<NavAgent>());
  copy.Body().SetEnabled(false);

  for (const ItemInstance& item : items) AddItemVisual(copy, item);
  RefreshEquipmentVisual(copy, data, items);
  for (Renderer* part : copy.GetObject().FindAllInChildren<Renderer>()) {
    part->GetObject().SetLayer(Layers::Number("Preview"));
    part->ReceiveShadows = false;
    part->CustomProbes = _previewLight;
  }
  if (const AnimatorController* animator = UnitAnimationController::GetAnimator(data, items))
    copy.AnimatorProxy().SetAnimatorController(animator);
  return &copy;
}

}  // namespace Features::Units

template struct Core::Service<Features::Units::UnitLooksService>;
