#pragma once

namespace Features {

/// Registers this folder's components for use in templates. Called once at the start of the program.
void AddInterfaceClasses();

}  // namespace Features
