#pragma once

namespace Wiring {

/// Registers the gallery views that --picture can draw besides scenes and templates. Each folder lists its own.
void AddViews();

}  // namespace Wiring
