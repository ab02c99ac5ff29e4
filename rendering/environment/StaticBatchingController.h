#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Rendering {

/// Merges the meshes below its object when it comes to life, so that a level of many pieces needs few draws. For what
/// never moves.
class StaticBatchingController : public Component {
public:
  RECORD()

protected:
  void Created() override;
};

}  // namespace Rendering
