#pragma once

namespace Core {

/// Registers this folder's components for templates. Called once at the start of the program.
void AddHelperClasses();

}  // namespace Core
