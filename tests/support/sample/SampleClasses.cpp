/*
 * Makes the sample's five components known to the engine, so that scene content can refer to them.
 */
#include "sample/SampleClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "sample/Gate.h"
#include "sample/SampleStick.h"
#include "sample/SampleTile.h"
#include "sample/Walkers.h"

namespace Sample {

void AddSampleClasses() {
  Engine::ComponentClasses::Add<Gate>();
  Engine::ComponentClasses::Add<Walkers>();
  Engine::ComponentClasses::Add<SampleStick>();
  Engine::ComponentClasses::Add<SampleTile>();
  // Has no header of its own; it is declared beside SampleTile.
  Engine::ComponentClasses::Add<SampleSlot>();
}

}  // namespace Sample
