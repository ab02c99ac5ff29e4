#pragma once
#include "engine/base/Event.h"
#include "shared/rules/callbacks/OperationCallbacksQueue.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::OperationCallbacks {

/// A deferred event from the shared rules to the client: subscribers are called when the queue is drained. Shared
/// services, which must react to each other at once, use a plain Event. A subscriber that throws is logged, and the
/// others are still called.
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

  /// Queues the notification, unless there are no subscribers. The queue may outlive this object, as when a mercenary
  /// leaves.
  void Enqueue(const std::type_identity_t<A>&... values) const {
    auto now = _listeners->Now();
    if (!now || now->empty()) return;
    if constexpr (sizeof...(A) == 0)
      // A callback without arguments goes to those subscribed now, not when the queue is drained.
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
