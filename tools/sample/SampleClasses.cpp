#include "tools/sample/SampleClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "tools/sample/Gate.h"
#include "tools/sample/SampleStick.h"
#include "tools/sample/SampleTile.h"
#include "tools/sample/Walkers.h"

namespace Tools {

void AddSampleClasses() {
  Engine::ComponentClasses::Add<Gate>();
  Engine::ComponentClasses::Add<Walkers>();
  Engine::ComponentClasses::Add<SampleStick>();
  Engine::ComponentClasses::Add<SampleTile>();
  Engine::ComponentClasses::Add<SampleSlot>();
}

}  // namespace Tools
