#include "tools/sample/SampleClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "tools/sample/Gate.h"
#include "tools/sample/Walkers.h"

namespace Tools {

void AddSampleClasses() {
  Engine::ComponentClasses::Add<Gate>();
  Engine::ComponentClasses::Add<Walkers>();
}

}  // namespace Tools
