/*
 * Moves the agents of a crowd around each other. Step answers a limited number of path requests,
 * copies each agent on a mesh into a Walker, and then runs substeps: Steer sets the wished
 * velocity along the path, GoRound turns it past standing agents, Avoid lets Detour choose one
 * that misses neighbours, and Advance accelerates towards it, pushes overlapping agents apart and
 * walks them. The walkers carry data between these passes and are gathered anew for a Step;
 * position and velocity persist in the agent.
 */
#include "engine/navigation/Crowd.h"

#include <DetourObstacleAvoidance.h>

namespace Engine {
namespace {

constexpr float LongestStep = 0.05f;  // seconds; a slow frame is split into substeps
constexpr int PathsAStep = 16;
constexpr int MaxNeighbours = 6;
constexpr float AvoidanceTime = 0.5f;  // seconds ahead that an agent looks for others in its way
constexpr float Reaction = 0.2f;       // seconds from standing to full speed, and back
constexpr float Arrived = 0.05f;       // metres from the end that count as arrived
constexpr float SmallestRadius = 0.05f;
constexpr int PushRounds = 3;

/// Sets how many velocities an agent samples before it takes the best one.
void SetEffort(dtObstacleAvoidanceParams& parameters, AvoidanceQuality quality) {
  struct Effort {
    unsigned char Divisions, Rings, Depth;
  };
  // Indexed by the quality, so the rows must keep the order of AvoidanceQuality.
  static constexpr Effort Efforts[] = {{0, 0, 0}, {5, 2, 1}, {5, 2, 2}, {7, 2, 3}, {7, 3, 3}};
  const Effort& effort = Efforts[int(quality)];
  parameters.adaptiveDivs = effort.Divisions;
  parameters.adaptiveRings = effort.Rings;
  parameters.adaptiveDepth = effort.Depth;
}

}  // namespace

/// An agent as the others see it during one step.
struct Crowd::Walker {
  CrowdAgent* Agent;
  Vector3 Position;
  Vector3 Velocity;   // including what Move added
  Vector3 OwnMoves;   // the displacement by Move since the last step
  Vector3 Wish{0};    // the desired velocity, along its path
  Vector3 Choice{0};  // the velocity after obstacle avoidance
  float WayLeft = 0;  // the distance until it stops
  float Radius;

  /// Whether it has to avoid the other agent.
  bool Heeds(const Walker& other) const {
    // A lower priority number wins: an agent of 50 heeds one of 10 but not the reverse, and equal
    // ones can heed each other. The height test separates agents on different floors.
    return Agent != other.Agent && Agent->_mesh == other.Agent->_mesh &&
           other.Agent->AvoidancePriority <= Agent->AvoidancePriority &&
           other.Agent->AvoidanceQuality != AvoidanceQuality::None &&
           std::abs(Position.y - other.Position.y) < std::max(Agent->Height, other.Agent->Height);
  }

  /// Applies a push out of another agent. If Move drove it against the push, it also slides sideways around the other.
  void GiveWay(Vector3 push) {
    Position += push;
    if (glm::dot(OwnMoves, push) >= 0) return;
    // At right angles to the push on the ground. With a push of (0.2, 0, 0) and moves of (-1, 0,
    // 0.3), `aside` is (0, 0, -0.2); its product with the moves is negative, so the agent slides
    // 0.1 along z, the way it was already going.
    Vector3 aside(push.z, 0, -push.x);
    Position += aside * (glm::dot(OwnMoves, aside) < 0 ? -0.5f : 0.5f);
  }
};

struct Crowd::Avoidance {
  dtObstacleAvoidanceQuery Query;
  dtObstacleAvoidanceParams Parameters{.velBias = 0.5f,
                                       .weightDesVel = 2,
                                       .weightCurVel = 0.75f,
                                       .weightSide = 0.75f,
                                       .weightToi = 2.5f,
                                       .horizTime = AvoidanceTime,
                                       .gridSize = 33,
                                       .adaptiveDivs = 7,
                                       .adaptiveRings = 2,
                                       .adaptiveDepth = 3};
  Avoidance() {
    if (!Query.init(MaxNeighbours, CrowdAgent::MaxEdges)) throw std::bad_alloc();
  }
};

Crowd::Crowd() : _avoidance(std::make_unique<Avoidance>()) {}
Crowd::~Crowd() = default;

void Crowd::Step(float seconds) {
  // Gather divides by the seconds, so zero must not get past here.
  if (seconds <= 0) return;
  FindPaths();
  Gather(seconds);
  // 0.12 s gives 2.4, rounded up to 3 parts of 0.04 s.
  int parts = int(std::ceil(seconds / LongestStep));
  for (int part = 0; part < parts; part++) {
    // Separate passes, because GoRound and Avoid read the wishes of the other walkers, which must
    // all be set first.
    for (Walker& walker : _walkers) Steer(walker);
    for (Walker& walker : _walkers) GoRound(walker);
    for (Walker& walker : _walkers) Avoid(walker);
    Advance(seconds / float(parts));
  }
}

void Crowd::FindPaths() {
  size_t count = _agents.size(), found = 0;
  // Continues after the last agent served, so that all get their turn when more than 16 wait. With
  // 40 waiting and `_turn` at 0, agents 0 to 15 are served and `_turn` becomes 16. The remainder
  // also copes with a list that has shrunk since.
  for (size_t i = 0, first = _turn; i < count && found < PathsAStep; i++) {
    CrowdAgent& agent = *_agents[(first + i) % count];
    if (!agent._isPathPending) continue;
    agent.FindPath();
    found++;
    _turn = (first + i + 1) % count;
  }
}

void Crowd::Gather(float seconds) {
  _walkers.clear();
  for (CrowdAgent* agent : _agents) {
    if (!agent->_mesh) continue;
    _walkers.push_back({.Agent = agent,
                        .Position = agent->_position,
                        .Velocity = agent->_velocity + agent->_ownMoves / seconds,
                        .OwnMoves = agent->_ownMoves,
                        .Radius = std::max(agent->Radius, SmallestRadius)});
    agent->_ownMoves = Vector3(0);
  }
}

void Crowd::Steer(Walker& walker) {
  const CrowdAgent& agent = *walker.Agent;
  walker.Wish = walker.Choice = Vector3(0);
  if (agent.IsStopped || !agent._hasDestination) return;
  float remaining;
  Vector3 direction = agent.Look(remaining);
  float left = remaining - std::max(agent.StoppingDistance, Arrived);
  if (left <= 0) return;
  walker.WayLeft = left;
  // The root is the highest speed from which braking at Speed / Reaction still stops within
  // `left`. A Speed of 4 brakes at 20 metres per second squared, so 0.1 m before the end allows 2
  // m/s, and slowing begins at 0.4 m.
  walker.Wish = walker.Choice = direction * std::min(agent.Speed, std::sqrt(2 * left * agent.Speed / Reaction));
}

/// Avoidance alone leaves an agent stuck behind a row of standing ones, so that a group would queue up on one side of
/// its target. This turns its velocity aside until the way is free, to the side to which it already moves.
void Crowd::GoRound(Walker& walker) {
  constexpr float LookAhead = 0.6f;               // metres
  constexpr float TurnStep = 20, MostTurn = 140;  // degrees
  const CrowdAgent& agent = *walker.Agent;
  if (IsZero(walker.Wish) || agent.AvoidanceQuality == AvoidanceQuality::None) return;

  const Vector3 step = Normalize(walker.Wish) * std::min(LookAhead, walker.WayLeft);
  auto isTaken = [&](Vector3 way) {
    return std::ranges::any_of(_walkers, [&](const Walker& other) {
      const float reach = walker.Radius + other.Radius;
      const Vector3 toOther = OnGround(other.Position - walker.Position);
      if (glm::distance(toOther, way) >= reach || glm::dot(toOther, way) <= 0) return false;
      bool isStanding = IsZero(other.Wish) && IsZero(other.OwnMoves);
      // An agent standing on the destination doesn't block, or the walker would turn away from its
      // own goal.
      bool isOnDestination = glm::distance(other.Position, agent._destination) + agent.StoppingDistance < reach;
      return isStanding && !isOnDestination && walker.Heeds(other);
    });
  };
  if (!isTaken(step)) return;
  const float drift = glm::cross(step, agent._velocity).y < 0 ? -1.0f : 1.0f;
  for (float side : {drift, -drift})
    for (float angle = TurnStep; angle <= MostTurn; angle += TurnStep) {
      const Quaternion turn = FromAxis(Up, side * angle);
      if (isTaken(turn * step)) continue;
      // The mesh ends this way, so wider turns on this side are given up. If neither side has a
      // free way, the wish stays as it was.
      if (agent._mesh->Trace(walker.Position, walker.Position + turn * step).Blocked) break;
      walker.Wish = walker.Choice = turn * walker.Wish;
      return;
    }
}

void Crowd::Avoid(Walker& walker) {
  CrowdAgent& agent = *walker.Agent;
  float speed = glm::length(walker.Wish);
  if (speed == 0 || agent.AvoidanceQuality == AvoidanceQuality::None) return;

  struct Neighbour {
    float Distance;
    const Walker* Other;
  };
  std::array<Neighbour, MaxNeighbours> nearest;
  int count = 0;
  for (const Walker& other : _walkers) {
    if (!walker.Heeds(other)) continue;
    float distance = glm::distance(walker.Position, other.Position) - walker.Radius - other.Radius;
    // Skips agents too far off to meet in time: at 3 and 1 m/s the gap between the rims must be at
    // most 2 m.
    if (distance > (speed + glm::length(other.Velocity)) * AvoidanceTime) continue;
    if (count == MaxNeighbours && distance >= nearest[count - 1].Distance) continue;
    // Insertion into a list sorted by distance; when it is full, the farthest entry is
    // overwritten.
    int place = count < MaxNeighbours ? count++ : count - 1;
    for (; place > 0 && nearest[place - 1].Distance > distance; place--) nearest[place] = nearest[place - 1];
    nearest[place] = {distance, &other};
  }
  if (!count) return;

  dtObstacleAvoidanceQuery& query = _avoidance->Query;
  // The query is shared by all agents, so the previous one's obstacles must go first.
  query.reset();
  for (int i = 0; i < count; i++) {
    const Walker& other = *nearest[i].Other;
    query.addCircle(&other.Position.x, other.Radius, &other.Velocity.x, &other.Wish.x);
  }
  std::array<CrowdAgent::Edge, CrowdAgent::MaxEdges> edges;
  int edgeCount = agent.FindEdges(walker.Radius + agent.Speed * AvoidanceTime * 2, edges);
  for (int i = 0; i < edgeCount; i++) query.addSegment(&edges[i].From.x, &edges[i].To.x);

  SetEffort(_avoidance->Parameters, agent.AvoidanceQuality);
  query.sampleVelocityAdaptive(&walker.Position.x, walker.Radius, speed, &agent._velocity.x, &walker.Wish.x,
                               &walker.Choice.x, &_avoidance->Parameters);
}

void Crowd::Advance(float seconds) {
  for (Walker& walker : _walkers) {
    CrowdAgent& agent = *walker.Agent;
    Vector3 change = walker.Choice - agent._velocity;
    // Limits the change of velocity: at 4 m/s a part of 0.05 s allows 1 m/s. The floor of 1 lets
    // an agent whose Speed is 0 still brake.
    float most = std::max({agent.Speed, glm::length(agent._velocity), 1.0f}) / Reaction * seconds;
    float size = glm::length(change);
    agent._velocity = size <= most ? walker.Choice : agent._velocity + change * (most / size);
    walker.Velocity = agent._velocity;
    walker.Position += agent._velocity * seconds;
  }
  PushApart();
  for (Walker& walker : _walkers) {
    if (walker.Position != walker.Agent->_position) walker.Agent->Walk(walker.Position);
    // Walk decides where the agent ends up, so the next part starts from there and not from the
    // wished place.
    walker.Position = walker.Agent->_position;
  }
}

void Crowd::PushApart() {
  // Pushing one pair apart can press another together, hence several rounds.
  for (int round = 0; round < PushRounds; round++)
    for (size_t i = 0; i < _walkers.size(); i++)
      for (size_t k = i + 1; k < _walkers.size(); k++) {
        Walker &a = _walkers[i], &b = _walkers[k];
        Vector3 way = OnGround(b.Position - a.Position);
        float reach = a.Radius + b.Radius, distance = glm::dot(way, way);
        if (distance >= reach * reach) continue;
        // Agents without avoidance neither yield nor are heeded, so they pass through others.
        bool aYields = a.Heeds(b) && a.Agent->AvoidanceQuality != AvoidanceQuality::None;
        bool bYields = b.Heeds(a) && b.Agent->AvoidanceQuality != AvoidanceQuality::None;
        if (!aYields && !bYields) continue;
        distance = std::sqrt(distance);
        // Agents on the same spot have no direction between them, so Right is used. With radii of
        // 0.5 and a distance of 0.8, the overlap of 0.2 is split into 0.1 each, or the only one
        // that yields takes it all.
        Vector3 push = (distance > 0 ? way / distance : Right) * (reach - distance);
        if (aYields) a.GiveWay(-push * (bYields ? 0.5f : 1.0f));
        if (bYields) b.GiveWay(push * (aYields ? 0.5f : 1.0f));
      }
}

}  // namespace Engine
