#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The ears of the player: sounds get quieter with their distance from here, and come from their side. Of several that
/// are active, the one made last hears.
class AudioListener : public Component {
public:
  /// The one that hears now, or none.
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
