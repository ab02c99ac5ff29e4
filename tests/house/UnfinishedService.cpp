// A service whose .cpp lacks the instantiation of Core::Service must not link, and the linker must name it.
#include "core/container/Container.h"

struct UnfinishedService {};

int main() {
  Core::Container container;
  container.Register<UnfinishedService>();
}
