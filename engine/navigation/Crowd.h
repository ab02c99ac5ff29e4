#pragma once
#include "engine/navigation/CrowdAgent.h"

namespace Engine {

/// Moves agents along their paths, with local avoidance, and keeps them from overlapping.
class Crowd {
public:
  Crowd();
  ~Crowd();

  void Add(CrowdAgent& agent) { _agents.push_back(&agent); }
  void Remove(CrowdAgent& agent) { std::erase(_agents, &agent); }

  void Step(float seconds);

private:
  struct Walker;
  struct Avoidance;

  void FindPaths();
  void Gather(float seconds);
  void Steer(Walker& walker);
  void GoRound(Walker& walker);
  void Avoid(Walker& walker);
  void Advance(float seconds);
  void PushApart();

  std::vector<CrowdAgent*> _agents;
  std::vector<Walker> _walkers;
  std::unique_ptr<Avoidance> _avoidance;
  size_t _turn = 0;  // the agent whose path is searched first
};

}  // namespace Engine
