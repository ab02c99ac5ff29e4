/*
 * Keeps the collision world in step with the scene and turns its contacts into events. Changes to
 * colliders and joints are only noted; Refresh applies them before a query or a step, so several
 * changes cost one update. Step refreshes, simulates, moves the objects of dynamic bodies, and
 * then compares the trigger contacts with those of the step before to raise leave, enter and bump
 * events. Handlers may remove colliders meanwhile, so the event lists live in the shared State,
 * where Forget can reach them.
 */
#include "engine/physics/Physics.h"

#include "engine/base/Guard.h"
#include "engine/physics/BodyCollider.h"
#include "engine/physics/Joint.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"

namespace Engine {

struct Physics::State {
  CollisionWorld World;
  std::vector<Collider*> Active;
  std::vector<Collider*> Outdated;
  std::vector<CollisionWorld::Touch> Inside;  // as last reported to the triggers
  std::vector<CollisionWorld::Touch> Now;
  std::vector<CollisionWorld::Touch> Left, Entered;  // still to be raised
  std::vector<CollisionWorld::Touch> Bumps;          // the same
  std::vector<Joint*> Joints;
  bool AreJointsBuilt = true;
  FrameStep Step{Phase::Physics, "Physics", &Physics::Step};
};

Physics::State& Physics::Get() {
  static State* state = new State;  // outlives every object
  return *state;
}

// Two layers collide only if neither excludes the other. If layer 1 meets only layer 0, row 1
// keeps just bit 0, and the other rows except row 0 lose bit 1, even that of a layer whose own
// list is empty.
void Physics::SetLayers(const LayerSettings& settings) {
  std::vector<std::string> names;
  for (const auto& layer : settings.Layers) names.push_back(layer.Name);
  Layers::SetNames(names);
  uint32_t forShow = 0;
  for (size_t i = 0; i < names.size(); i++)
    if (settings.Layers[i].ForShow) forShow |= Layers::Bit(int(i));
  Layers::SetForShow(forShow);

  std::array<uint32_t, Layers::Most> meetings;
  meetings.fill(Layers::All);
  for (size_t i = 0; i < names.size(); i++) {
    if (settings.Layers[i].Meets.empty()) continue;
    uint32_t mask = 0;
    for (const std::string& name : settings.Layers[i].Meets) mask |= Layers::Bit(Layers::Number(name));
    // Narrows the row instead of replacing it, because an earlier layer may already have cleared
    // bits in it.
    meetings[i] &= mask;
    for (int other = 0; other < Layers::Most; other++)
      if (!(mask & Layers::Bit(other))) meetings[other] &= ~Layers::Bit(int(i));
  }
  Get().World.SetMeetings(meetings);
}

std::optional<RaycastHit> Physics::Raycast(Vector3 origin, Vector3 direction, float length, uint32_t layers) {
  Refresh();
  return Get().World.Raycast(origin, direction, length, layers);
}

std::span<Collider*> Physics::OverlapSphere(Vector3 center, float radius, uint32_t layers,
                                            std::span<Collider*> buffer) {
  Refresh();
  return Get().World.OverlapSphere(center, radius, layers, buffer);
}

// Builds no body yet: the cleared flag makes the next Refresh do that. The position is noted so
// that the first bump has a movement to measure.
void Physics::Add(Collider& collider) {
  collider._isBuilt = false;
  collider._before = collider.GetTransform().Position();
  Get().Active.push_back(&collider);
  collider.Follow(collider.GetTransform());
  Outdate(collider);
}

// Leaves the touches in Inside, so the next step still reports that a disabled collider has left
// its triggers. Only Forget drops them.
void Physics::Remove(Collider& collider) {
  std::erase(Get().Active, &collider);
  collider.Leave();
  if (std::exchange(collider._isOutdated, false)) std::erase(Get().Outdated, &collider);
  if (!collider._body) return;
  // The world drops its joints when a dynamic body goes, so those that remain possible must be
  // built again.
  Get().World.Remove(*std::exchange(collider._body, nullptr));
  OutdateJoints();
}

void Physics::Forget(Collider& collider) {
  Remove(collider);
  State& state = Get();
  // These lists hold plain pointers, which would dangle once the collider is gone. Now is left out
  // because the next step clears it before use.
  for (auto* touches : {&state.Inside, &state.Left, &state.Entered, &state.Bumps})
    std::erase_if(*touches, [&](auto& touch) { return touch.First == &collider || touch.Other == &collider; });
}

void Physics::Add(Joint& joint) {
  Get().Joints.push_back(&joint);
  OutdateJoints();
}

void Physics::Remove(Joint& joint) {
  std::erase(Get().Joints, &joint);
  OutdateJoints();
}

void Physics::OutdateJoints() { Get().AreJointsBuilt = false; }

void Physics::Outdate(Collider& collider) {
  if (!std::exchange(collider._isOutdated, true)) Get().Outdated.push_back(&collider);
}

void Physics::Refresh() {
  State& state = Get();
  for (Collider* collider : state.Outdated) {
    collider->_isOutdated = false;
    const SceneObject& object = collider->GetObject();
    const Transform& transform = object.GetTransform();
    uint32_t revision = transform.Revision();
    // Nothing has changed since the body was last placed. This is also the case after MoveObjects,
    // which notes the revision that it caused.
    if (collider->_isBuilt && collider->_revision == revision && collider->_layer == object.Layer()) continue;
    // A new scale or layer needs a new body; a mere movement only places the existing one.
    if (!collider->_isBuilt || collider->_scale != transform.Scale() || collider->_layer != object.Layer())
      Build(*collider);
    collider->_revision = revision;
    if (collider->_body)
      state.World.Place(*collider->_body, transform.PointToWorld(collider->_center), transform.Rotation());
  }
  state.Outdated.clear();
  // Comes after the loop, because a joint's pivots are computed from the poses of the bodies.
  if (!state.AreJointsBuilt) BuildJoints();
}

void Physics::Build(Collider& collider) {
  CollisionWorld& world = Get().World;
  if (collider._body) world.Remove(*std::exchange(collider._body, nullptr));
  OutdateJoints();
  collider._scale = collider.GetTransform().Scale();
  collider._layer = collider.GetObject().Layer();
  // Set before the early return below, so a collider whose rigid body detects no collisions counts
  // as built, though it has no body.
  collider._isBuilt = true;

  std::optional<Dynamics> dynamics;
  // Without an active rigid body, or with a kinematic one, the collider gets no Dynamics and moves
  // only with its object.
  if (const auto* rigid = collider.GetObject().Find<RigidBody>(); rigid && rigid->IsActive()) {
    if (!rigid->_detectsCollisions) return;
    if (!rigid->_isKinematic) dynamics = Dynamics{rigid->_mass, rigid->_usesGravity};
  }
  collider._body =
      &world.Add(collider, collider._age, collider.MakeShape(), collider._layer, collider._isTrigger, dynamics);
}

void Physics::BuildJoints() {
  State& state = Get();
  state.AreJointsBuilt = true;
  state.World.RemoveJoints();
  // Returns null unless the object has a collider with a dynamic body. A joint skipped for that
  // reason gets another chance when Build next outdates the joints.
  auto find = [](SceneObject& object) {
    auto* collider = object.Find<Collider>();
    return collider && collider->_body && CollisionWorld::IsDynamic(*collider->_body) ? collider->_body : nullptr;
  };
  for (Joint* joint : state.Joints) {
    if (!joint->ConnectedBody() || joint->Motion() == JointMotion::Free) continue;
    CollisionWorld::Body *first = find(joint->GetObject()), *other = find(joint->ConnectedBody()->GetObject());
    if (first && other) state.World.AddJoint(*first, *other, joint->GetTransform().Position(), joint->_swing);
  }
}

void Physics::Step() {
  Refresh();
  State& state = Get();
  state.World.Step(Clock::StepSeconds, state.Now, state.Bumps);
  // Comes before the events, so that handlers see the objects in their new poses.
  if (state.World.HasDynamics()) MoveObjects();

  state.Left.clear();
  state.Entered.clear();
  // Both lists are sorted by age, as set_difference requires. If Inside holds the pairs A and B
  // and Now holds B and C, then A has left and C has entered.
  std::set_difference(state.Inside.begin(), state.Inside.end(), state.Now.begin(), state.Now.end(),
                      std::back_inserter(state.Left));
  std::set_difference(state.Now.begin(), state.Now.end(), state.Inside.begin(), state.Inside.end(),
                      std::back_inserter(state.Entered));
  std::swap(state.Inside, state.Now);
  RaiseTriggers();
  RaiseBumps();
}

void Physics::MoveObjects() {
  for (Collider* collider : Get().Active) {
    if (!collider->_body || !CollisionWorld::IsDynamic(*collider->_body)) continue;
    auto [place, rotation] = CollisionWorld::PoseOf(*collider->_body);
    Transform& transform = collider->GetTransform();
    // The body sits at the collider's center, so the scaled and rotated offset is taken off again.
    // With center (0, 1, 0), scale 2 and no rotation, a body at height 5 puts the object at height
    // 3.
    transform.SetPose(place - rotation * (collider->_center * collider->_scale), rotation);
    // Otherwise the next Refresh would take this movement for one made by the game and place the
    // body again.
    collider->_revision = transform.Revision();
  }
}

void Physics::RaiseTriggers() {
  // A handler may destroy either side, or end the scene: destroyed colliders are removed, and the lists shrink
  // meanwhile.
  State& state = Get();
  // Reversed, so that taking touches from the back raises them in order of age. Each is copied and
  // removed before its handler runs, since the handler may shrink the list.
  std::reverse(state.Left.begin(), state.Left.end());
  std::reverse(state.Entered.begin(), state.Entered.end());
  while (!state.Left.empty()) {
    auto touch = state.Left.back();
    state.Left.pop_back();
    touch.First->GetObject().RaiseTriggerLeft(*touch.Other);
  }
  while (!state.Entered.empty()) {
    auto touch = state.Entered.back();
    state.Entered.pop_back();
    // If an earlier handler has disabled either side, neither the enter nor the leave event is raised.
    if (touch.First->IsActive() && touch.Other->IsActive())
      touch.First->GetObject().RaiseTriggerEntered(*touch.Other);
    else
      std::erase(state.Inside, touch);
  }
}

void Physics::RaiseBumps() {
  State& state = Get();
  std::reverse(state.Bumps.begin(), state.Bumps.end());
  while (!state.Bumps.empty()) {
    auto touch = state.Bumps.back();
    state.Bumps.pop_back();
    auto* body = dynamic_cast<BodyCollider*>(touch.First);
    // The movement since the end of the last step. It is zero if the collider stood still or is no
    // BodyCollider, and then no event is raised: a dynamic body that rolls against a resting
    // collider does not count as a bump.
    Vector3 direction = body ? Normalize(body->GetTransform().Position() - body->_before) : Vector3(0);
    if (direction != Vector3(0)) Guard("BodyCollider::Bumped", [&] { body->Bumped.Raise(touch.Other, direction); });
  }
  // Done after all handlers, so that a movement made by one of them does not count towards the
  // next step's direction.
  for (Collider* collider : state.Active) collider->_before = collider->GetTransform().Position();
}

}  // namespace Engine
