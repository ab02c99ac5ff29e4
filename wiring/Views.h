#pragma once

namespace Wiring {

/// Prepares the views that --picture can draw beside scenes and templates: each folder lists its own.
void AddViews();

}  // namespace Wiring
