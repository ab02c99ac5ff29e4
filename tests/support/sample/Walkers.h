#pragma once
#include "engine/base/Record.h"
#include "engine/navigation/NavAgent.h"

namespace Sample {

/// Keeps some walkers on their way from one place to another. One that arrives is replaced by a new one.
class Walkers : public Engine::Component {
public:
  RECORD(_walker, _from, _to, _count)

private:
  void Start() override;
  void Update() override;
  void Send(Engine::Handle<Engine::NavAgent>& walker);

  const Engine::NavAgent* _walker = nullptr;
  Engine::Handle<Engine::Transform> _from;
  Engine::Handle<Engine::Transform> _to;
  int _count = 10;
  int _sent = 0;
  std::vector<Engine::Handle<Engine::NavAgent>> _walkers;
};

}  // namespace Sample
