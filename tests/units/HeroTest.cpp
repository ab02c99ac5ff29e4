#include "Battlefield.h"
#include "units/camera/CameraController.h"
#include "units/hero/HeroInteractions.h"

namespace Features::Player {
namespace {

using namespace Network::Shared::Configs::Items;

/// A bag of things on the ground that the hero cannot or can take.
class Things : public IWorldItems {
public:
  const std::vector<ItemInstance>& Items() const override { return _items; }
  const Transform* FindView(const Text&) const override { return &_view.GetTransform(); }
  void TakeItem(const Text&) override { Takes++; }

  void Drop(const ItemsConfig& config, const char* id, const char* type, Vector3 place) {
    Positions::DropPosition position{{place.x, place.y, place.z}, {}};
    _items.emplace_back(config, std::make_shared<ItemInstanceData>(id, type, position));
    _view.GetTransform().SetPosition(place);
  }

  int Takes = 0;

private:
  std::vector<ItemInstance> _items;
  SceneObject& _view = SceneObject::Make("Thing");
};

class Exit : public CustomInteractableView {
public:
  bool IsWayOut() const override { return true; }
};

class Skills : public IHeroSkills {
public:
  SlotState GetSlotState(int) const override { return State; }
  Task<> UseSkill(int) override {
    Uses++;
    co_await Delay(0.1f);
    if (Failure) std::rethrow_exception(Failure);
  }
  void ExtendSkillUsage(int) override { Extensions++; }

  SlotState State{true, 0};
  std::exception_ptr Failure;
  int Uses = 0;
  int Extensions = 0;
};

class HeroTest : public Battlefield {
protected:
  HeroTest() {
    for (const char* type : {"Coin", "Sword"}) {
      ItemData item;
      item.ItemTypeId = type;
      if (item.ItemTypeId == "Coin") item.Components = {std::make_shared<Components::AutoGatherComponent>()};
      _items.Data.push_back(item);
    }
    _container.RegisterInstance(&_camera, typeid(_camera));
    _container.Register<JoystickPlayerInput>();
    _container.Register<PlayerController>();
    _container.Register<HeroInteractions>();
    _container.Register<CameraController>();

    Spawn("hero", "Knight", {0, 0, 0});
    Get<HeroInteractions>();
    _input = &Get<JoystickPlayerInput>();
  }

  CameraConfig _camera;
  ItemsConfig _items;
  JoystickPlayerInput* _input = nullptr;
};

TEST_F(HeroTest, AnItemThatDoesNotFitIsTriedAgainWhenTheHeroMakesRoomOrComesBack) {
  Things things;
  things.Drop(_items, "coin", "Coin", {1, 0, 0});
  Get<HeroFeatures>().WorldItems = &things;
  Run(3);
  EXPECT_EQ(things.Takes, 1);
  Get<HeroFeatures>().RoomMade.Raise();
  Run(0.1f);
  EXPECT_EQ(things.Takes, 2);
  for (float way : {30.0f, 1.0f}) {  // it makes no difference whether the item or the hero moves
    things.Items().front().Data->Position = Positions::DropPosition{{way, 0, 0}, {}};
    Run(0.1f);
  }
  EXPECT_EQ(things.Takes, 3);
}

TEST_F(HeroTest, OtherThingsWaitForTheButton) {
  Things things;
  things.Drop(_items, "sword", "Sword", {1, 0, 0});
  Get<HeroFeatures>().WorldItems = &things;
  Run(0.1f);
  EXPECT_EQ(things.Takes, 0);
  _input->OnAction2.Raise();
  EXPECT_EQ(things.Takes, 1);
}

TEST_F(HeroTest, TheButtonAlwaysTakesTheNearestInteractableInRange) {
  auto& objects = Get<CustomInteractablesService>();
  std::vector<std::string> used;
  Subscriptions subscriptions;
  objects.Interacted.Subscribe(subscriptions, [&](const Text& id, const Text&) {
    used.push_back(id.Value());
    if (id == "chest") objects.Remove(id);
  });
  for (auto [id, away] : {std::pair{"far", 5.0f}, {"portal", 1.0f}, {"chest", 0.2f}}) {
    auto& view = SceneObject::Make(id).Add<CustomInteractableView>();
    view.GetTransform().SetPosition({away, 0, 0});
    objects.Add(id, id, view);
  }
  Things things;
  things.Drop(_items, "sword", "Sword", {1.4f, 0, 0});
  Get<HeroFeatures>().WorldItems = &things;
  auto tap = [this](int times) {
    for (int i = 0; i < times; i++) {
      Run(0.1f);
      _input->OnAction2.Raise();
    }
  };
  tap(3);
  EXPECT_EQ(used, (std::vector<std::string>{"chest", "portal", "portal"}));
  EXPECT_EQ(things.Takes, 0);

  objects.Remove("portal");
  tap(2);
  EXPECT_EQ(things.Takes, 2) << "an item that does not fit stays first";

  Get<HeroFeatures>().WorldItems = nullptr;
  tap(1);
  EXPECT_EQ(used.size(), 3u) << "out of range";
}

TEST_F(HeroTest, WhatDoesNotFitKeepsNobodyFromTheWayOut) {
  auto& objects = Get<CustomInteractablesService>();
  bool isOut = false;
  Subscriptions subscriptions;
  objects.Interacted.Subscribe(subscriptions, [&](const Text&, const Text&) { isOut = true; });
  objects.Add("exit", "exit", SceneObject::Make("exit").Add<Exit>());
  Things things;
  for (const char* id : {"sword", "other sword"}) things.Drop(_items, id, "Sword", {3, 0, 0});
  Get<HeroFeatures>().WorldItems = &things;
  for (int press = 0; press < 6; press++) {
    Run(0.25f);
    _input->OnAction2.Raise();
    EXPECT_FALSE(isOut) << "nobody has seen yet that they don't fit";
  }
  EXPECT_GE(things.Takes, 2);
  for (int press = 0; press < 3; press++) {
    Run(0.25f);
    _input->OnAction2.Raise();
  }
  EXPECT_TRUE(isOut);

  isOut = false;
  Get<HeroFeatures>().RoomMade.Raise();
  Run(1.6f);
  _input->OnAction2.Raise();
  EXPECT_FALSE(isOut) << "now they may fit";
  objects.Remove("exit");
  objects.Add("exit", "TownPortal", SceneObject::Make("exit").Add<Exit>());
  Run(0.1f);
  _input->OnAction2.Raise();
  EXPECT_TRUE(isOut) << "a scroll's portal leads back to them";
}

TEST_F(HeroTest, AGraveKeepsNobodyFromTheWayOut) {
  auto& objects = Get<CustomInteractablesService>();
  std::string used;
  Subscriptions subscriptions;
  objects.Interacted.Subscribe(subscriptions, [&](const Text& id, const Text&) { used += id.Value(); });
  objects.Add("exit", "exit", SceneObject::Make("exit").Add<Exit>());
  objects.Add("grave", "grave", SceneObject::Make("grave").Add<CustomInteractableView>());
  Get<HeroInteractions>().Interact(InteractableType::Custom, "grave");
  Run(0.1f);
  _input->OnAction2.Raise();
  EXPECT_EQ(used, "graveexit");
}

TEST_F(HeroTest, ATapOnTheWayOutRightAfterAFindIsMeantForTheLoot) {
  auto& objects = Get<CustomInteractablesService>();
  std::string used;
  Subscriptions subscriptions;
  objects.Interacted.Subscribe(subscriptions, [&](const Text& id, const Text&) {
    used += id.Value();
    if (id == "chest") objects.Remove(id);
  });
  objects.Add("chest", "chest", SceneObject::Make("chest").Add<CustomInteractableView>());
  objects.Add("exit", "exit", SceneObject::Make("exit").Add<Exit>());
  Things things;
  things.Drop(_items, "sword", "Sword", {3, 0, 0});
  Get<HeroFeatures>().WorldItems = &things;
  Get<HeroInteractions>().Interact(InteractableType::Custom, "chest");
  Run(1);
  Get<HeroInteractions>().Interact(InteractableType::Custom, "exit");
  EXPECT_EQ(things.Takes, 1);
  EXPECT_EQ(used, "chest");
  Run(1.6f);
  Get<HeroInteractions>().Interact(InteractableType::Custom, "exit");
  EXPECT_EQ(used, "chestexit");
}

TEST_F(HeroTest, ASkillThatFailsLeavesTheHeroAbleToAct) {
  Skills skills;
  Get<HeroFeatures>().Skills = &skills;
  auto& press = _input->ActionsButtons().SpellActions()[0]->Button().Pressed;
  for (auto failure :
       {std::make_exception_ptr(std::runtime_error("as ordered by the test")), std::make_exception_ptr(Cancelled())}) {
    skills = Skills();
    skills.Failure = failure;
    press.Raise();
    press.Raise();  // still held
    EXPECT_EQ(skills.Extensions, 1);
    _input->OnAction.Raise();  // busy
    Run(0.3f);
    EXPECT_TRUE(Get<PlayerController>().CanInteract());
  }
}

TEST_F(HeroTest, OnlyASkillThatIsReadyBreaksOffABlow) {
  Skills skills;
  Get<HeroFeatures>().Skills = &skills;
  for (bool isReady : {false, true}) {
    skills.State.IsAvailable = isReady;
    Spawn("imp", "Imp", {1.5f, 0, 0});
    _input->OnAction.Raise();
    Run(0.1f);
    _input->ActionsButtons().SpellActions()[0]->Button().Pressed.Raise();
    Run(0.6f);
    EXPECT_EQ(Health("imp"), isReady ? 100 : 60);
    EXPECT_EQ(skills.Uses, isReady ? 1 : 0);
    Get<UnitsService>().Despawn("imp");
    Run(1);
  }
}

TEST_F(HeroTest, ADialogComesFirstAndThenOneWindow) {
  Spawn("smith", "Knight", {0, 0, 1.5f});
  _people.AddNpc("smith");
  Get<InteractionController>().RegisterUnitInteraction("smith");
  std::string told;
  bool isOpen = false;
  auto open = [](std::string& told, bool& isOpen, std::string name) -> Task<bool> {
    told += name;
    isOpen = true;
    auto closed = Until([&isOpen] { return !isOpen; });
    co_await closed;
    co_return true;
  };
  auto add = [&](HeroFeatures::WithUnit place, std::string name) {
    Get<HeroFeatures>().Add(place, [&, name](const Text&) { return open(told, isOpen, name); });
  };
  add(HeroFeatures::WithUnit::TechTree, "teach ");
  add(HeroFeatures::WithUnit::Shop, "trade ");
  add(HeroFeatures::WithUnit::Dialog, "talk ");

  Run(0.1f);
  _input->OnAction2.Raise();
  _input->OnAction2.Raise();  // he is busy talking
  Run(0.5f);
  EXPECT_EQ(told, "talk ");
  isOpen = false;
  Run(0.1f);
  EXPECT_EQ(told, "talk trade ");
  EXPECT_FALSE(Get<PlayerController>().CanInteract());
  isOpen = false;
  Run(0.1f);
  EXPECT_EQ(told, "talk trade ");
  EXPECT_TRUE(Get<PlayerController>().CanInteract());
}

TEST_F(HeroTest, HeStrikesTheBestEnemyAndTurnsToHim) {
  Spawn("near", "Imp", {1.5f, 0, 0});
  Spawn("far", "Imp", {0, 0, 9});
  auto& interactions = Get<InteractionController>();
  EXPECT_EQ(interactions.GetHeroAttackTarget(true), "near");
  _input->OnAction.Raise();
  Run(0.6f);
  EXPECT_EQ(Health("near"), 60);
  EXPECT_EQ(Health("far"), 100);
  Get<UnitsService>().GetRuntimeStats("near").Alive().Set(false);
  EXPECT_TRUE(interactions.GetHeroAttackTarget(true).IsNone());
  EXPECT_EQ(interactions.GetHeroAttackTarget(false), "far");
}

PointerEvent At(int finger, Vector2 position) {
  PointerEvent event;
  event.Finger = finger;
  event.Position = position;
  return event;
}

TEST_F(HeroTest, HeTurnsRoundWhenTheStickIsPulledStraightBack) {
  auto& stick = *Scenes::FindFirst<UIJoystick>();
  stick.OnPointerDown(At(1, {300, 300}));
  stick.OnDrag(At(1, {300, 100}));
  Run(1);
  EXPECT_LT(Get<UnitsService>().GetUnitView("hero").GetTransform().Forward().z, -0.99f);
}

TEST_F(HeroTest, TheStickBelongsToTheFingerThatTookIt) {
  auto& stick = *Scenes::FindFirst<UIJoystick>();
  stick.OnPointerDown(At(1, {300, 300}));
  stick.OnDrag(At(1, {304, 300}));
  EXPECT_EQ(stick.Input(), Vector2(0));
  stick.OnDrag(At(1, {900, 300}));
  EXPECT_EQ(stick.Input(), Vector2(1, 0));
  stick.OnPointerDown(At(2, {500, 500}));
  stick.OnPointerUp(At(2, {500, 500}));
  EXPECT_EQ(stick.Input(), Vector2(1, 0));
  stick.OnHidden();  // a window has opened
  EXPECT_EQ(stick.Input(), Vector2(0));
}

TEST_F(HeroTest, TheCameraSettlesAboveHimAndRisesWithEnemies) {
  auto& camera = Get<CameraController>();
  Run(4);
  const Transform& eye = CameraController::CurrentCamera()->GetTransform();
  EXPECT_NEAR(eye.Position().y, 6.5f, 0.05f);
  EXPECT_NEAR(eye.Position().z, -5.5f, 0.05f);
  for (int i = 0; i < 20; i++) Spawn(fmt::format("imp{}", i).c_str(), "Imp", {i % 5, 0, 3 + i / 5});
  Run(20);
  EXPECT_NEAR(eye.Position().y, 7.5f, 0.05f);
  EXPECT_NEAR(ToEuler(eye.Rotation()).x, 55, 0.1f);
  camera.Shake(0.2f, 0.5f, 0.01f);
  Run(2);
  EXPECT_NEAR(eye.Position().z, -5.5f, 0.05f);
}

}  // namespace
}  // namespace Features::Player
