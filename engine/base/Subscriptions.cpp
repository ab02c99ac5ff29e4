/*
 * Unlinks a connection from either end, clearing the pointers before calling across so neither end
 * calls back.
 */
#include "engine/base/Subscriptions.h"

namespace Engine {

Connection::Connection(Source& source, Subscriptions& owner, Identity identity)
    : _source(&source), _owner(&owner), _identity(identity) {}

void Connection::Cut() {
  _source = nullptr;
  // Erasing may release the last reference to this connection, so nothing may follow it.
  if (Subscriptions* owner = std::exchange(_owner, nullptr))
    std::erase_if(owner->_connections, [this](auto& connection) { return connection.get() == this; });
}

Subscriptions::~Subscriptions() {
  // Must precede End, which empties the list.
  for (auto& connection : _connections) connection->_alive = false;
  End();
}

void Subscriptions::End() {
  for (auto& connection : std::exchange(_connections, {})) {
    connection->_owner = nullptr;
    if (Connection::Source* source = std::exchange(connection->_source, nullptr)) source->Drop(*connection);
  }
}

}  // namespace Engine
