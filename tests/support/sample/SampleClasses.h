#pragma once

namespace Sample {

/// Registers the components of the scene "Sample": ten walkers who go round a wall and through a gate, and a screen
/// with every control of the user interface. It needs nothing but the engine, and shows at a glance whether that works.
void AddSampleClasses();

}  // namespace Sample
