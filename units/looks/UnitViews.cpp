#include "units/looks/UnitViews.h"

#include "core/pictures/Pictures.h"
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/SceneLight.h"
#include "shared/data/Components.h"
#include "units/looks/UnitAnimationController.h"
#include "units/looks/UnitLooksService.h"

namespace Features::Units {
namespace {

using namespace Network::Shared::Configs::Items;

struct Piece {
  EquipmentType Slot;
  const char* Model;
  AttachPoint Hand = AttachPoint::HandRight;
  const char* Animator = nullptr;
};

const std::vector<std::vector<Piece>> Outfits = {
    {},
    {{EquipmentType::Weapon, "Items/Sword"}, {EquipmentType::Shield, "Items/Shield", AttachPoint::HandLeft}},
    {{EquipmentType::Armor, "Armor/LeatherArmor"},
     {EquipmentType::Helmet, "Armor/Hood"},
     {EquipmentType::Gloves, "Armor/Gloves"},
     {EquipmentType::Weapon, "Items/Bow", AttachPoint::HandLeft, "Animators/HeroBow"}},
    {{EquipmentType::Armor, "Armor/PlateArmor"},
     {EquipmentType::Helmet, "Armor/KnightHelmet"},
     {EquipmentType::Gloves, "Armor/PlateGloves"},
     {EquipmentType::Boots, "Armor/PlateBoots"},
     {EquipmentType::Weapon, "Items/AxeGreat", AttachPoint::HandRight, "Animators/HeroHeavy"}},
    {{EquipmentType::Armor, "Armor/Robe"},
     {EquipmentType::Helmet, "Armor/WizardHat"},
     {EquipmentType::Weapon, "Items/StaffSun", AttachPoint::HandRight, "Animators/HeroStaff"}}};

/// The services that put units on the field, and what they stand on.
class UnitStage : public Component {
public:
  UnitStage() {
    SceneObject::Make("Light").Add<SceneLight>();
    SceneObject& sun = SceneObject::Make("Sun");
    sun.Add<Light>().Type = LightType::Directional;
    sun.GetTransform().SetRotation(FromEuler({50, 35, 0}));
  }

  const UnitsService::UnitsConfig& Types() const { return _unitsConfig; }

  UnitReferenceContainer& Add(const UnitData& data, Vector3 position, const std::vector<Piece>& outfit) {
    std::string id = fmt::format("{} {}", data.UnitType, _registry.Units().size());
    _registry.Spawn(id, data.UnitType, position, {0, 180, 0});
    UnitReferenceContainer& view = _registry.GetUnitView(id);
    std::vector<ItemInstance> items = Make(outfit);
    for (const ItemInstance& item : items) _looks.AddItemVisual(view, item);
    _looks.RefreshEquipmentVisual(view, data, items);
    if (const AnimatorController* animator = UnitAnimationController::GetAnimator(data, items))
      view.AnimatorProxy().SetAnimatorController(animator);
    return view;
  }

  void AddPreview(const UnitData& data, Vector3 position, const std::vector<Piece>& outfit) {
    UnitReferenceContainer* preview = _looks.BuildPreviewModelByType(data.UnitType, Make(outfit));
    if (preview) preview->GetTransform().SetPose(position, FromEuler({0, 180, 0}));
  }

private:
  static std::vector<ItemInstance> Make(const std::vector<Piece>& outfit) {
    std::vector<ItemInstance> items;
    for (const Piece& piece : outfit) {
      auto data = std::make_shared<GeneratedItemData>();
      data->Model = fmt::format("Prefabs/{}", piece.Model);
      auto equipment = std::make_shared<Components::EquipmentComponent>();
      equipment->Type = piece.Slot;
      data->Components.push_back(equipment);
      if (piece.Slot == EquipmentType::Weapon || piece.Slot == EquipmentType::Shield) {
        auto attach = std::make_shared<Components::AttachComponent>();
        attach->SlotAttachPoints.push_back({piece.Hand, {}, {}, piece.Slot});
        data->Components.push_back(attach);
      } else {
        data->Components.push_back(std::make_shared<Components::SkinnedAttachComponent>());
      }
      if (piece.Animator) {
        auto animator = std::make_shared<Components::OverrideAnimatorComponent>();
        animator->AnimatorPath = piece.Animator;
        data->Components.push_back(animator);
      }
      items.emplace_back(ItemsConfig(), std::make_shared<ItemInstanceData>(nullptr, nullptr, nullptr, 1, data));
    }
    return items;
  }

  JsonSerializationService _json;
  ConfigurationService _configurations{_json};
  const UnitsService::UnitsConfig _unitsConfig = _configurations.LoadConfig<UnitsService::UnitsConfig>("UnitsConfig");
  const UnitsService::StatsConfig _statsConfig = _configurations.LoadConfig<UnitsService::StatsConfig>("StatsConfig");
  const UnitsService::RuntimeStatsConfigs _runtimeStatsConfigs =
      _configurations.LoadConfig<UnitsService::RuntimeStatsConfigs>("RuntimeStatsConfigs");
  ResourcesService _resources;
  UnitsService _registry{_unitsConfig, _resources, _runtimeStatsConfigs, _statsConfig};
  UnitLooksService _looks{_registry, _resources};
};

void LookFrom(Vector3 position, float pitch) {
  SceneObject& camera = SceneObject::Make("Camera");
  camera.GetTransform().SetPose(position, FromEuler({pitch, 0, 0}));
  camera.Add<Engine::Camera>().ClearColor = ParseColor("#5b6b45");
}

void ShowUnits() {
  constexpr int RowLength = 10;
  auto& stage = SceneObject::Make("Stage").Add<UnitStage>();
  int count = 0;
  for (const UnitData& data : stage.Types().Data) {
    stage.Add(data, {(count % RowLength - RowLength / 2 + 0.5f) * 1.7f, 0, float(count / RowLength) * 2.5f}, {});
    count++;
  }
  LookFrom({0, 5, -8.5f}, 22);
}

void ShowWardrobe() {
  auto& stage = SceneObject::Make("Stage").Add<UnitStage>();
  const UnitData& hero = stage.Types().Data.front();
  float x = -3.2f;
  for (const std::vector<Piece>& outfit : Outfits) {
    stage.AddPreview(hero, {x, 0, 2.2f}, outfit);
    auto& animator = stage.Add(hero, {x, 0, 0}, outfit).AnimatorProxy();
    animator.SetTrigger(outfit.size() > 1 && outfit.back().Hand == AttachPoint::HandLeft ? "attackBow" : "attack");
    x += 1.6f;
  }
  LookFrom({0, 2.2f, -4.4f}, 16);
}

}  // namespace

void AddUnitViews() {
  Pictures::Add("Units", &ShowUnits);
  Pictures::Add("Wardrobe", &ShowWardrobe);
}

}  // namespace Features::Units
