#include "ai/tree/AIService.h"
#include "engine/navigation/NavAgent.h"
#include "engine/render/Camera.h"
#include "engine/scene/MeshFilter.h"
#include "PlayedGame.h"
#include "shared/data/Operations.h"
#include "units/camera/CameraController.h"
#include "units/interaction/InteractionController.h"
#include "world/portals/PortalView.h"

namespace Wiring {
namespace {

/// The town as a player finds it who has come home by a scroll, and who uses no pathfinding.
class TownPlacesTest : public PlayedGame {
protected:
  void SetUp() override {
    PlayedGame::SetUp();
    Apply(Backend::Shared::Operations::TownPortalEnteredOperation{.Units = {},
                                                                  .ScheduledUnits = {},
                                                                  .Position = {},
                                                                  .DungeonSeed = 1,
                                                                  .DungeonId = "cellar_2",
                                                                  .ExploredAreas = {}});
    PlayWithoutTools();  // loads the town again, at the spawn point where a scroll leads
  }

  /// The unit with this id, or the usable object of this type.
  std::pair<Text, const Transform*> Find(const Text& name) {
    for (const auto& thing : Get<Player::CustomInteractablesService>().Interactables())
      if (thing.Type == name) return {thing.Id, &thing.View->GetTransform()};
    return {name, &Get<Units::UnitsService>().GetUnitView(name).GetTransform()};
  }

  /// Pushes the stick straight at a target, and returns whether the interaction button comes up for it.
  bool WalkUpTo(const Text& id, const Transform& target) {
    Press("JoystickRect");
    Run(0.04f);
    auto isOffered = [&] {
      Vector3 way = target.Position() - Hero().Position();
      Fingers::Move(Fingers::Source::Screen, 1, _finger + Normalize(Vector2(way.x, way.z)) * 80.0f);
      const auto& near = Get<Player::InteractionController>().AvailableInteractables();
      return !near.empty() && near.front().Id == id && near.front().AvailableForInteraction;
    };
    bool wasOffered = RunUntil(isOffered, 4);
    Release();
    Run(0.3f);
    return wasOffered && UserInterface::FindPoint("Interaction", {0, 0});
  }
};

TEST_F(TownPlacesTest, ThePortalBackIsInSightOnArrival) {
  TakePicture("town-arrival");
  auto* portal = Scenes::FindFirst<TownPortal::PortalView>();
  ASSERT_TRUE(portal);
  Vector2 seen = Player::CameraController::CurrentCamera()->WorldToViewport(portal->GetTransform().Position()).Position;
  EXPECT_TRUE((Rect{Vector2(0.3f, 0.2f), Vector2(0.4f, 0.6f)}.Contains(seen))) << "it is off screen or under the HUD";
  EXPECT_FALSE(UserInterface::FindPoint("Interaction", {0, 0})) << "one stray tap would take him back";
}

TEST_F(TownPlacesTest, WalkingStraightAtAnybodyOrAnythingBringsUpTheButton) {
  const struct {
    const char* Target;
    Vector2 From;  // x and z of a place on the way by which a player comes
  } approaches[] = {
      {"guard_1", {0, 19}},
      {"guard_2", {0, 19}},
      {"merchant", {-6.1f, 0.5f}},  // square to her counter
      {"merchant", {-4, 3}},
      {"merchant", {-8.3f, 0}},
      {"teacher", {9.4f, 2.4f}},
      {"arena_keeper", {18, -5.5f}},
      {"baker", {-3.5f, -5}},
      {"farmer", {0, -18}},
      {"elder", {1, -6}},
      {"girl", {4, 3}},
      {"trainee", {14, -18.5f}},
      {"QuestBoard", {1, -10}},
      {"SummonPortal", {-16, 2.4f}},
      {"SacrificeStone", {-17.5f, -4}},
      {"Chest", {-17, 8}},
      {"TownPortal", {0, -10}},
  };
  Get<AI::AIService>().UpdateAI.Set(false);  // or the guards walk off on their rounds
  std::set<Text> reached;
  for (const auto& [name, from] : approaches) {
    auto [id, target] = Find(name);
    Get<Units::UnitsService>().GetUnitView("Hero").Agent().Warp({from.x, 0, from.y});
    Run(0.1f);
    EXPECT_TRUE(WalkUpTo(id, *target)) << name << " from " << from.x << ", " << from.y << " stays "
                                       << glm::distance(Hero().Position(), target->Position()) << " m away";
    reached.insert(id);
  }
  EXPECT_EQ(reached.size(),
            Get<Player::INPCService>().NPCs().size() + Get<Player::CustomInteractablesService>().Interactables().size())
      << "somebody or something in town has no row in the table";
}

TEST_F(TownPlacesTest, TheLargeObjectsOfTheMercenariesAreUsableFromAllSidesWithoutPushingAgainstThem) {
  constexpr float Gap = 0.3f;  // metres between the hero and the object's edge
  auto& agent = Get<Units::UnitsService>().GetUnitView("Hero").Agent();
  for (const char* id : {"summon_portal", "sacrifice_stone"}) {
    SceneObject& object = Get<Player::CustomInteractablesService>().Find(id)->View->GetObject();
    const Vector3 place = object.GetTransform().Position();
    const Vector3 size = object.FindInChildren<MeshFilter>()->GetMesh()->LocalBounds().Extents;
    const float edge = std::max({size.x, size.z, object.Get<NavAgent>().Radius});
    for (float angle = 0; angle < 360; angle += 45) {
      const Vector3 side = FromEuler({0, angle, 0}) * Forward;
      agent.Warp(place + side * (edge + agent.Radius + Gap));
      Run(0.1f);
      const auto& near = Get<Player::InteractionController>().AvailableInteractables();
      auto found = std::ranges::find(near, Text(id), &Player::InteractableInfo::Id);
      EXPECT_TRUE(found != near.end() && found->AvailableForInteraction)
          << id << " at " << angle << " degrees, " << glm::distance(Hero().Position(), place) << " m away";
    }
    TakePicture(fmt::format("town-{}", id));
  }
}

}  // namespace
}  // namespace Wiring
