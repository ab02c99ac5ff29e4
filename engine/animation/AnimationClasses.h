#pragma once

namespace Engine {

/// Makes animator controllers loadable and lists this folder's components for templates.
void AddAnimationClasses();

}  // namespace Engine
