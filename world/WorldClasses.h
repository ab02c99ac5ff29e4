#pragma once

namespace Features::World {

/// Registers this folder's component classes, so that templates can name them.
void AddWorldClasses();

}  // namespace Features::World
