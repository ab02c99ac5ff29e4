#pragma once

namespace Features::Debug {

/// Makes the components of this folder known to the templates.
void AddDebugClasses();

}  // namespace Features::Debug
