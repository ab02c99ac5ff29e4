#pragma once

namespace Wiring {

/// Makes every kind of content loadable, and every component known to the templates. Called once at the start of the
/// program, before anything is loaded.
void AddClasses();

}  // namespace Wiring
