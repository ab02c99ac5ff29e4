#pragma once
#include "backend/NetworkSettings.h"
#include "backend/PlayerBackend.h"
#include "backend/UnsentRequests.h"
#include "core/frame/WorldUpdate.h"
#include "engine/net/Http.h"

namespace Network {

/// Talks to the server. Operations are applied on the device at once and reported afterwards, with the profile as it is
/// since; the client never waits for the server's consent.
///
/// Requests leave one at a time, in the order in which they were made. One that does not get through is sent again
/// every second until it does, and the others wait behind it. What the player has done waits even if he leaves: it is
/// the first to be sent at the next start, so that the profile of the login holds it.
class BackendService : public PlayerBackend {
public:
  static constexpr float RetrySendDelay = 1;  // seconds

  BackendService(Features::EngineWrappers::WorldUpdate& worldUpdate, const NetworkSettings& networkSettings);

protected:
  void Process(const PendingOperation& operation) override;
  void Send(RequestType type, Bytes request, ResponseHandler onResponse) override;

private:
  struct QueuedRequest {
    Bytes Envelope;
    ResponseHandler OnResponse;
    std::optional<int64_t> Unsent = {};  // its number there
  };

  void OnUpdate();
  void SendNext();
  void OnAnswer(const HttpAnswer& answer);
  void OnFailure(const std::string& problem);
  /// What the server says to something that the player has done.
  void OnJudged(ResponseCode code, const Text& error);
  void Handle(const Backend::Shared::Response::ResponseContainer& response, const ResponseHandler& onResponse);

  Text _address;
  UnsentRequests _unsent;
  std::deque<QueuedRequest> _requestQueue;  // the first may be on its way
  bool _isSending = false;
  float _delay = 0;
  std::string _problem;  // of the latest try, empty when it went well
  Subscriptions _subscriptions;
};

}  // namespace Network
