#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Sample {

/// Logs what enters the trigger of its object.
class Gate : public Engine::Component {
public:
  RECORD()

private:
  void TriggerEntered(Engine::Component& collider) override;
};

}  // namespace Sample
