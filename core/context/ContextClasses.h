#pragma once

namespace Core {

/// Registers this folder's components for templates.
void AddContextClasses();

}  // namespace Core
