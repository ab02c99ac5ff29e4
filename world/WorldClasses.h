#pragma once

namespace Features::World {

/// Makes the components of this folder known to the templates.
void AddWorldClasses();

}  // namespace Features::World
