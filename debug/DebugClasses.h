#pragma once

namespace Features::Debug {

/// Registers this folder's components, so that templates can name them.
void AddDebugClasses();

}  // namespace Features::Debug
