#include "engine/animation/AnimatorController.h"
#include "engine/assets/SettingsAsset.h"
#include "engine/assets/TextureData.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/EnumNames.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Template.h"
#include "Rules.h"
#include "shared/data/configs/AIConfigs.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/EquipmentGenerationConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/ItemsConfigs.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/data/Items.h"
#include "units/registry/UnitReferenceContainer.h"
#include "wiring/Classes.h"

namespace ContentCheck {

using namespace Network::Shared::Configs;
using namespace Network::Shared::Configs::Items::Components;
using namespace Network::Shared::Configs::Units;
using namespace Network::Shared::Configs::Units::Attack;
using Features::Items::Views::ArmorView;
using Features::Items::Views::ItemView;
using Features::Units::UnitReferenceContainer;
using Attacks = List<std::shared_ptr<AttackInfoData>>;

namespace {

// What the code starts by name. Whoever can learn or be hired casts skills, the boss has arts of its own.
constexpr const char* Casts[] = {"cast",  "cast2",   "cast3",          "cast4",           "spell",
                                 "throw", "castRun", "castChanneling", "castChanneling2", "castChanneling3"};
constexpr const char* BossArts[] = {"fireball", "firewave", "hands", "portal"};

/// A phone has to draw some sixty units at once.
constexpr size_t MostTriangles = 3000;

/// The triggers and flags that the units of each type will be sent, beside those of their blows and deaths.
using Orders = std::map<std::string, std::set<std::string>>;

template <class T>
const T* Load(std::string_view path, const std::string& place, Problems& problems) {
  const T* asset = nullptr;
  try {
    asset = Assets::Load<T>(path);
    Expect(problems, asset, "{}: there is no {}", place, path);
  } catch (const std::exception& failure) {
    problems.push_back(fmt::format("{}: {}", place, failure.what()));
  }
  return asset;
}

/// The way that a figure moves, asked for what the game will start in it.
class Movements {
public:
  Movements(const Text& path, const std::string& place, Problems& problems)
      : _controller(Load<AnimatorController>(path.View(), place, problems)),
        _place(fmt::format("{}: {}", place, path)),
        _problems(problems) {}

  /// A trigger or flag has to lead somewhere.
  const AnimatorState* Expect(std::string_view parameter) {
    if (!_controller) return nullptr;
    int id = AnimatorController::IdOf(parameter);
    for (const AnimatorTransition& way : _controller->Transitions)
      for (const AnimatorCondition& condition : way.When)
        if (condition.Test == AnimatorCondition::Kind::Set && _controller->Parameters[condition.Parameter].Id == id)
          return &_controller->States[way.To];
    _problems.push_back(fmt::format("{} does not know \"{}\"", _place, parameter));
    return nullptr;
  }

  /// A blow has to say when it strikes and when it is over; whoever attacks waits for both.
  void ExpectBlows(const Attacks& attacks) {
    for (const auto& attack : attacks) {
      if (auto* charged = dynamic_cast<const ChargedAttackInfoData*>(attack.get()))
        Expect(charged->ChargeTrigger.View());
      const AnimatorState* blow = Expect(attack->GetAnimationTrigger().View());
      for (const char* event : {"AttackHitEvent", "AttackCompleteEvent"})
        if (blow && std::ranges::find(blow->Events, event, &ClipEvent::Name) == blow->Events.end())
          _problems.push_back(fmt::format("{} has a blow {} without {}", _place, blow->Name, event));
    }
  }

  void ExpectSounds() {
    if (!_controller) return;
    for (const AnimatorState& state : _controller->States)
      for (const ClipEvent& event : state.Events)
        if (event.Name.starts_with("Sounds/")) Load<AudioClip>(event.Name, _place, _problems);
  }

  void ExpectState(const Text& name) {
    if (_controller && _controller->FindState(name.View()) < 0)
      _problems.push_back(fmt::format("{} has no {}", _place, name));
  }

private:
  const AnimatorController* _controller;
  std::string _place;
  Problems& _problems;
};

/// A piece of equipment from the catalogue, or a kind that is made by chance.
struct Gear {
  std::string Place;
  const Items::ItemComponents* Components;
  std::set<std::string> Models, Icons;

  template <class T>
  const T* Find() const {
    return FindComponent<T>(*Components);
  }
};

std::vector<Gear> CollectGear(const Content& content) {
  std::vector<Gear> gear;
  for (const Items::ItemData& item : content.Get<Items::ItemsConfig>().Data)
    if (FindComponent<EquipmentComponent>(item.Components))
      gear.push_back({fmt::format("ItemsConfig.Data[{}]", item.ItemTypeId),
                      &item.Components,
                      {item.Model.Value()},
                      {item.Icon.Value()}});
  for (const Generation::Equipment::EquipmentSpecial& kind :
       content.Get<Generation::Equipment::EquipmentGenerationConfig>().EquipmentSpecials) {
    Gear& added = gear.emplace_back();
    added.Place = fmt::format("EquipmentGenerationConfig.EquipmentSpecials[{}]", kind.EquipmentSubType);
    added.Components = &kind.DefaultComponents;
    for (const Generation::Equipment::RarityView& rarity : kind.RaritiesViews)
      for (const Generation::Equipment::RarityViewVariation& look : rarity.ViewVariations) {
        added.Models.insert(look.ModelPath.Value());
        added.Icons.insert(look.IconPath.Value());
      }
  }
  return gear;
}

void CheckGear(const Gear& gear, Problems& problems) {
  if (gear.Find<AttachComponent>())
    for (const std::string& model : gear.Models) Load<ItemView>(model, gear.Place, problems);
  auto* room = gear.Find<InventoryComponent>();
  for (const std::string& path : gear.Icons)
    if (const auto* icon = Load<TextureData>(path, gear.Place, problems); icon && room)
      Expect(problems, icon->Width() * room->InventorySize.y == icon->Height() * room->InventorySize.x,
             "{}: {} has not the shape of {} by {} cells of a bag", gear.Place, path, room->InventorySize.x,
             room->InventorySize.y);
}

Orders CollectOrders(const Content& content) {
  Orders orders;
  std::string hero = content.Get<Player::PlayerConfig>().UnitType.Value();
  orders[hero] = {"levelUp"};
  orders[hero].insert(std::begin(Casts), std::end(Casts));
  for (const auto& mercenary : content.Get<Mercenaries::MercenariesConfig>().Data)
    orders[mercenary.UnitType.Value()] = {std::begin(Casts), std::end(Casts)};
  orders[content.Get<Uterus::UterusBossConfig>().BossUnitType.Value()] = {std::begin(BossArts), std::end(BossArts)};
  for (const auto& npc : content.Get<Generation::Hub::Spawn::NPCs::NPCsConfig>().Data)
    for (const auto& mind : content.Get<AI::AIConfig>().Data)
      if (auto* action = dynamic_cast<const AI::OneActionUnitAIConfig*>(mind.get()); action && mind->Id == npc.AIConfig)
        orders[npc.UnitType.Value()].insert(action->PropertyName.Value());
  return orders;
}

bool HasPart(const Transform& root, std::string_view name) {
  return root.GetObject().Name() == name ||
         std::ranges::any_of(root.Children(), [&](const Transform* child) { return HasPart(*child, name); });
}

size_t CountTriangles(const Renderer* part) {
  const auto* skin = dynamic_cast<const SkinnedMeshRenderer*>(part);
  return skin ? skin->SharedMesh()->Data().Indices.size() / 3 : 0;
}

/// One type of unit, held against everything that it may do, wear and hold.
class Figure {
public:
  Figure(const UnitData& data, const std::set<std::string>& orders, Problems& problems)
      : _data(data),
        _orders(orders),
        _place(fmt::format("UnitsConfig.Data[{}]", data.UnitType)),
        _problems(problems),
        _view(Load<UnitReferenceContainer>(data.Model.View(), _place, problems)) {}

  void CheckOwn() {
    CheckMovements(_data.DefaultAnimatorPath, _data.Attacks);
    for (const DefaultAttachment& worn : _data.DefaultAttachments) CheckSkin(worn.Model.Value(), _place);
    CheckWeight();
    for (const AdditionalAttachment& held : _data.AdditionalAttachments) CheckPoint(held.PointName, _place);
  }

  /// For those who choose their equipment.
  void CheckWith(const Gear& gear) {
    auto* movements = gear.Find<OverrideAnimatorComponent>();
    auto* attacks = gear.Find<OverrideAttackComponent>();
    if (movements || attacks)
      CheckMovements(movements ? movements->AnimatorPath : _data.DefaultAnimatorPath,
                     attacks ? attacks->Attacks : _data.Attacks);
    if (gear.Find<SkinnedAttachComponent>())
      for (const std::string& model : gear.Models) CheckSkin(model, gear.Place);
    if (auto* held = gear.Find<AttachComponent>())
      for (const SlotAttachPoint& point : held->SlotAttachPoints) CheckPoint(point.PointName, gear.Place);
  }

private:
  void CheckMovements(const Text& animator, const Attacks& attacks) {
    Movements movements(animator, _place, _problems);
    movements.ExpectBlows(attacks);
    movements.ExpectSounds();
    for (const std::string& order : _orders) movements.Expect(order);
    for (const Text& trigger : _data.DeathTriggers) movements.Expect(trigger.View());
    for (const Text& state : _data.DeathAnimations) movements.ExpectState(state);
    for (const auto& attack : attacks)
      if (auto* shot = dynamic_cast<const RangeAttackInfoData*>(attack.get())) CheckPoint(shot->AttachPoint, _place);
  }

  void CheckPoint(Items::AttachPoint point, const std::string& place) {
    Expect(_problems, !_view || _view->FindAttachPoint(point), "{}: {} has no place {}", place, _data.Model,
           EnumName(point));
  }

  void CheckSkin(const std::string& model, const std::string& place) {
    const auto* clothes = Load<ArmorView>(model, place, _problems);
    if (!clothes || !_view) return;
    for (const auto& part : clothes->AllParts())
      for (const MeshBone& bone : part->SharedMesh()->Data().Bones)
        Expect(_problems, _view->Armature() && HasPart(*_view->Armature(), bone.Name), "{}: {} has no bone {} for {}",
               place, _data.Model, bone.Name, model);
  }

  void CheckWeight() {
    size_t triangles = 0;
    if (_view)
      for (const auto& part : _view->DefaultRenderers()) triangles += CountTriangles(part.Renderer.Get());
    for (const DefaultAttachment& worn : _data.DefaultAttachments)
      if (const auto* clothes = Load<ArmorView>(worn.Model.View(), _place, _problems))
        for (const auto& part : clothes->AllParts()) triangles += CountTriangles(part.Get());
    Expect(_problems, triangles <= MostTriangles, "{}: has {} triangles, too many for a phone", _place, triangles);
  }

  const UnitData& _data;
  const std::set<std::string>& _orders;
  std::string _place;
  Problems& _problems;
  const UnitReferenceContainer* _view;
};

}  // namespace

void CheckFigures(const Content& content, Problems& problems) {
  Wiring::AddClasses();
  Assets::Open(AssetFolders);
  Physics::SetLayers(*Assets::Load<LayerSettings>("Configs/Layers"));

  std::vector<Gear> gear = CollectGear(content);
  for (const Gear& piece : gear) CheckGear(piece, problems);

  Orders orders = CollectOrders(content);
  auto& mercenaries = content.Get<Mercenaries::MercenariesConfig>().Data;
  for (const UnitData& data : content.Get<UnitsConfig>().Data) {
    Figure figure(data, orders[data.UnitType.Value()], problems);
    figure.CheckOwn();
    if (data.UnitType == content.Get<Player::PlayerConfig>().UnitType ||
        std::ranges::count(mercenaries, data.UnitType, &Mercenaries::MercenaryConfig::UnitType))
      for (const Gear& piece : gear) figure.CheckWith(piece);
  }
}

}  // namespace ContentCheck
