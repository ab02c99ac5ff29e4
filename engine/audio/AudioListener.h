#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The ears of the player: sounds get quieter with their distance from here, and come from their side. Of several that
/// are active, the one created last is used.
class AudioListener : public Component {
public:
  /// The listener in use, or null.
  static const AudioListener* Current();

  RECORD()

protected:
  void Enabled() override;
  void Disabled() override;
  void Created() override;

private:
  uint64_t _number = 0;  // in the order in which they were made
};

}  // namespace Engine
