#pragma once
#include "core/context/ContextParameters.h"
#include "engine/base/Event.h"
#include "shared/data/Enumerations.h"

namespace Core {

using Network::Shared::Configs::Context::ContextType;

/// The only way to switch scenes: hub, dungeon, arena, boss level.
class IContextSwitcher {
public:
  virtual ~IContextSwitcher() = default;

  /// Disposes the open context at once and starts to load the next. The calling services may finish what they are
  /// doing: they are destroyed only at the end of the frame.
  virtual void SwitchContext(ContextType type, ContextParameters parameters = {}) = 0;

  /// Raised at the start of each switch, while the old context still works.
  Event<> OnBeforeContextSwitch;
};

}  // namespace Core
