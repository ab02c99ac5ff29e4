/*
 * Ties a response handler to its owner's lifetime by subscribing it to a private event, which the
 * returned function keeps alive and raises.
 */
#include "backend/IBackendService.h"

namespace Network {

IBackendService::ResponseHandler IBackendService::OwnedBy(Subscriptions& owner, ResponseHandler onResponse) {
  auto answered = std::make_shared<Event<Bytes, ResponseCode, Text>>();
  answered->Subscribe(owner, std::move(onResponse));
  return [answered](const Bytes& data, ResponseCode code, const Text& error) { answered->Raise(data, code, error); };
}

}  // namespace Network
