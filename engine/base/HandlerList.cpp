/*
 * Keeps the handlers of an event in a shared vector that is copied before a change if someone else
 * still holds it. A raise can therefore walk its snapshot while handlers are added or removed.
 */
#include "engine/base/HandlerList.h"

#include "engine/base/Guard.h"

namespace Engine {

void HandlerList::Keep(Subscriptions& owner, Connection* handler) {
  std::shared_ptr<Connection> kept(handler);
  if (Insert(kept)) owner.Keep(std::move(kept));
}

void HandlerList::Remove(const Connection::Identity& identity) {
  std::shared_ptr<Connection> handler = Find(identity);
  if (!handler) return;
  // The local pointer keeps the handler alive after the list lets go of it, so Cut can still be
  // called.
  Drop(*handler);
  handler->Cut();
}

void HandlerList::Clear() {
  // The member is emptied before the first Cut, so code that runs meanwhile finds no list here.
  if (std::shared_ptr<Handlers> handlers = std::exchange(_handlers, nullptr))
    for (const std::shared_ptr<Connection>& handler : *handlers)
      if (handler) handler->Cut();
}

std::shared_ptr<Connection> HandlerList::Find(const Connection::Identity& identity) const {
  if (!_handlers) return nullptr;
  auto found = std::find_if(_handlers->rbegin(), _handlers->rend(),
                            [&](const auto& handler) { return handler && handler->Id() == identity; });
  return found == _handlers->rend() ? nullptr : *found;
}

HandlerList::Handlers& HandlerList::Own() {
  if (!_handlers)
    _handlers = std::make_shared<Handlers>();
  else if (_handlers.use_count() > 1)
    _handlers = std::make_shared<Handlers>(*_handlers);
  return *_handlers;
}

bool HandlerList::Insert(const std::shared_ptr<Connection>& handler) {
  Own().push_back(handler);
  return true;
}

void HandlerList::Drop(Connection& handler) {
  std::erase_if(Own(), [&](const auto& other) { return other.get() == &handler; });
}

void HandlerList::LogFailure(std::string_view source, const Connection& handler) {
  // Rethrows the current exception so that Guard can catch and log it. This works only while a
  // catch block is active, as in EachGuarded.
  Guard(fmt::format("{} in {}", source, handler.Name()), [] { throw; });
}

}  // namespace Engine
