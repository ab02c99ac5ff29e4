#pragma once

namespace Features::Mail {

/// Registers this folder's component classes, so that templates can name them.
void AddMailClasses();

}  // namespace Features::Mail
