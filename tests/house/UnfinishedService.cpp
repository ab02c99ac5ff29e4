// A service whose .cpp lacks its last line must not link, and the linker must name it.
#include "core/container/Container.h"

struct UnfinishedService {};

int main() {
  Core::Container container;
  container.Register<UnfinishedService>();
}
