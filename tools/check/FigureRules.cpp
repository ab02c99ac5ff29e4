/*
 * Checks that each configured unit can be drawn and animated in everything the configuration asks
 * of it. CollectOrders gathers the animator orders for each unit type, and a Figure loads the
 * unit's view and tests it against them and against attacks, deaths, clothes and attachment
 * points. The hero and the mercenaries are also tested with each piece of equipment. If the view
 * cannot be loaded, the checks that need it are skipped, so one cause does not bring a row of
 * follow-up problems.
 */
#include "engine/assets/Assets.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/Template.h"
#include "Gear.h"
#include "Loading.h"
#include "Movements.h"
#include "shared/data/configs/AIConfigs.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "units/registry/UnitReferenceContainer.h"

namespace ContentCheck {

using namespace Network::Shared::Configs;
using namespace Network::Shared::Configs::Items::Components;
using namespace Network::Shared::Configs::Units;
using namespace Network::Shared::Configs::Units::Attack;
using Features::Items::Views::ArmorView;
using Features::Units::UnitReferenceContainer;

namespace {

// The animations that the code starts by name. The hero and the mercenaries cast skills; the boss has its own attacks.
constexpr const char* Casts[] = {"cast",  "cast2",   "cast3",          "cast4",           "spell",
                                 "throw", "castRun", "castChanneling", "castChanneling2", "castChanneling3"};
constexpr const char* BossArts[] = {"fireball", "firewave", "hands", "portal"};

/// A phone has to draw some sixty units at once.
constexpr size_t MostTriangles = 3000;

/// In metres. Name labels avoid tall units, and the signs of auras are scaled to their height.
constexpr float HeightTolerance = 0.1f;

/// The animator triggers and flags that each unit type will be sent, besides those of its attacks and deaths.
using Orders = std::map<std::string, std::set<std::string>>;

// The hero, mercenary and boss entries are assigned and would replace what is there, while those
// of the NPCs are inserted. The NPCs therefore come last.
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

// Searches the root itself and everything below it, at any depth.
bool HasPart(const Transform& root, std::string_view name) {
  return root.GetObject().Name() == name ||
         std::ranges::any_of(root.Children(), [&](const Transform* child) { return HasPart(*child, name); });
}

/// Checks one unit type against everything that it may do, wear and hold.
class Figure {
public:
  // Only refers to the data and the orders, so both must outlive the figure.
  Figure(const UnitData& data, const std::set<std::string>& orders, Problems& problems)
      : _data(data),
        _orders(orders),
        _place(fmt::format("UnitsConfig.Data[{}]", data.UnitType)),
        _problems(problems),
        _view(Load<UnitReferenceContainer>(data.Model.View(), _place, problems)) {}

  void CheckOwn() {
    CheckMovements(_data.DefaultAnimatorPath, _data.Attacks);
    for (const DefaultAttachment& worn : _data.DefaultAttachments) CheckSkin(worn.Model.Value(), _place);
    CheckMeshes();
    for (const AdditionalAttachment& held : _data.AdditionalAttachments) CheckPoint(held.PointName, _place);
  }

  /// For units whose equipment can change.
  void CheckWith(const Gear& gear) {
    // What the gear does not override stays the unit's own: gear with new attacks but no animator
    // is tested with those attacks on the default animator. If it overrides neither, CheckOwn has
    // already covered the movements.
    auto* movements = gear.Find<OverrideAnimatorComponent>();
    auto* attacks = gear.Find<OverrideAttackComponent>();
    if (movements || attacks)
      CheckMovements(movements ? movements->AnimatorPath : _data.DefaultAnimatorPath,
                     attacks ? attacks->Attacks : _data.Attacks);
    // Only skinned gear is tested against the bones here. The models of held gear are loaded by
    // CheckGear, and below only their attachment points are looked up.
    if (gear.Find<SkinnedAttachComponent>())
      for (const std::string& model : gear.Models) CheckSkin(model, gear.Place);
    if (auto* held = gear.Find<AttachComponent>())
      for (const SlotAttachPoint& point : held->SlotAttachPoints) CheckPoint(point.PointName, gear.Place);
  }

private:
  // Used for the unit's own animator and again for gear that changes it, so orders and deaths must
  // work with each replacement too.
  void CheckMovements(const Text& animator, const Attacks& attacks) {
    Movements movements(animator, _place, _problems);
    movements.ExpectBlows(attacks);
    movements.ExpectSounds();
    for (const std::string& order : _orders) movements.Expect(order);
    for (const Text& trigger : _data.DeathTriggers) movements.Expect(trigger.View());
    for (const Text& state : _data.DeathAnimations) movements.ExpectState(state);
    // Only ranged attacks name a point on the body, the one they use as their attach point.
    for (const auto& attack : attacks)
      if (auto* shot = dynamic_cast<const RangeAttackInfoData*>(attack.get())) CheckPoint(shot->AttachPoint, _place);
  }

  void CheckPoint(Items::AttachPoint point, const std::string& place) {
    Expect(_problems, !_view || _view->FindAttachPoint(point), "{}: {} has no place {}", place, _data.Model,
           EnumName(point));
  }

  // Clothes are matched to the body by bone name. Each bone of each part must exist somewhere in
  // the unit's armature; a unit without an armature gets a problem for each bone.
  void CheckSkin(const std::string& model, const std::string& place) {
    const auto* clothes = Load<ArmorView>(model, place, _problems);
    if (!clothes || !_view) return;
    for (const auto& part : clothes->AllParts())
      for (const MeshBone& bone : part->SharedMesh()->Data().Bones)
        Expect(_problems, _view->Armature() && HasPart(*_view->Armature(), bone.Name), "{}: {} has no bone {} for {}",
               place, _data.Model, bone.Name, model);
  }

  // Adds up the skinned meshes of the unit and its default clothes; other renderers and the
  // additional attachments do not count. Three indices make a triangle, so 9000 indices are just
  // allowed and 9003 are too many. The height is the highest top of these meshes: a unit
  // configured as 1.8 m may be drawn 1.72 m high, but not 1.65 m.
  void CheckMeshes() {
    size_t triangles = 0;
    float height = 0;
    auto add = [&](const Renderer* part) {
      const auto* skin = dynamic_cast<const SkinnedMeshRenderer*>(part);
      if (!skin) return;
      triangles += skin->SharedMesh()->Data().Indices.size() / 3;
      height = std::max(height, skin->SharedMesh()->LocalBounds().Max().y);
    };
    if (_view)
      for (const auto& part : _view->DefaultRenderers()) add(part.Renderer.Get());
    for (const DefaultAttachment& worn : _data.DefaultAttachments)
      if (const auto* clothes = Load<ArmorView>(worn.Model.View(), _place, _problems))
        for (const auto& part : clothes->AllParts()) add(part.Get());
    Expect(_problems, triangles <= MostTriangles, "{}: has {} triangles, too many for a phone", _place, triangles);
    Expect(_problems, std::abs(_data.Height - height) <= HeightTolerance, "{}: is {} m high, but drawn {:.2f} m",
           _place, _data.Height, height);
  }

  const UnitData& _data;
  const std::set<std::string>& _orders;
  // _place and _problems must be declared before _view, whose initialiser uses both.
  std::string _place;
  Problems& _problems;
  const UnitReferenceContainer* _view;
};

}  // namespace

void CheckFigures(const Content& content, Problems& problems) {
  std::vector<Gear> gear = CollectGear(content);
  // What does not depend on the wearer is checked once per piece, outside the loop over the units.
  for (const Gear& piece : gear) CheckGear(piece, problems);

  Orders orders = CollectOrders(content);
  auto& mercenaries = content.Get<Mercenaries::MercenariesConfig>().Data;
  for (const UnitData& data : content.Get<UnitsConfig>().Data) {
    // For a unit type without orders, the brackets add an empty set. References into a map stay
    // valid when it grows, so the figure can hold on to its set.
    Figure figure(data, orders[data.UnitType.Value()], problems);
    figure.CheckOwn();
    if (data.UnitType == content.Get<Player::PlayerConfig>().UnitType ||
        std::ranges::count(mercenaries, data.UnitType, &Mercenaries::MercenaryConfig::UnitType))
      for (const Gear& piece : gear) figure.CheckWith(piece);
  }
}

}  // namespace ContentCheck
