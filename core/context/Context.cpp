/*
 * Disposes a scene's services and hands their container to Frame::Retire.
 */
#include "core/context/Context.h"

#include "engine/tasks/Frame.h"

namespace Core {

Context::~Context() {
  // Null once Unload has moved it away.
  if (_container) Unload();
}

void Context::Unload() {
  _container->Dispose();
  Frame::Retire(std::move(_container));
}

}  // namespace Core
