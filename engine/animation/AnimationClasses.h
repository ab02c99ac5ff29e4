#pragma once

namespace Engine {

/// Makes animator controllers loadable and registers this folder's components for templates.
void AddAnimationClasses();

}  // namespace Engine
