#pragma once
#include "engine/base/Event.h"
#include "shared/rules/callbacks/OperationCallbacksQueue.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::OperationCallbacks {

/// Something that the shared rules report to the client. Subscribers hear of it when the queue is drained; between
/// shared services, which must react at once, a plain Event serves. One that fails is logged and silences no other.
template <class... A>
class OperationCallback {
public:
  explicit OperationCallback(OperationCallbacksQueue& queue) : _queue(queue) {}

  /// As with an Event.
  template <class... S>
  void Subscribe(Subscriptions& owner, S... handler) {
    _listeners->Subscribe(owner, handler...);
  }
  template <class R, class M>
  void Unsubscribe(R* receiver, M method) {
    _listeners->Unsubscribe(receiver, method);
  }

  /// Queues the notification, unless nobody listens. The queue may outlive this object, as when a mercenary leaves.
  void Enqueue(const std::type_identity_t<A>&... values) const {
    auto now = _listeners->Now();
    if (!now || now->empty()) return;
    if constexpr (sizeof...(A) == 0)
      // Without values, those who listen now are the ones to hear it.
      _queue.Enqueue([now] { Listeners::Tell(now); });
    else
      _queue.Enqueue(
          [listeners = _listeners, ... values = A(values)] { Listeners::Tell(listeners->Now(), values...); });
  }

private:
  struct Listeners final : Subscribable<A...> {
    using Subscribable<A...>::Now;
    template <class THandlers>
    static void Tell(const THandlers& handlers, const A&... values) {
      Listeners::CallGuarded(handlers, "Callback of a shared operation", values...);
    }
  };

  OperationCallbacksQueue& _queue;
  std::shared_ptr<Listeners> _listeners = std::make_shared<Listeners>();
};

}  // namespace Backend::Shared::OperationCallbacks
