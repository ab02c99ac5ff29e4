#pragma once

namespace Features {

/// Lists this folder's components for templates. Called once at the start of the program.
void AddInterfaceClasses();

}  // namespace Features
