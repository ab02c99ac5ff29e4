#pragma once
#include "backend/NetworkSettings.h"
#include "backend/PlayerBackend.h"
#include "backend/UnsentRequests.h"
#include "core/frame/WorldUpdate.h"
#include "core/reactive/ReactiveValue.h"
#include "engine/net/Http.h"

namespace Network {

/// The online backend. Operations are applied locally at once and sent afterwards, with the resulting profile; the
/// client never waits for the server's approval.
///
/// Requests are sent one at a time, in order. One that does not get through is retried every second, and the others
/// wait behind it. So is an operation that the server turns away, for maintenance or because this version is too old.
/// Unconfirmed operations and leaderboard points are kept on disk and sent first at the next start, so that the profile
/// returned by the login includes them.
class BackendService : public PlayerBackend {
public:
  static constexpr float RetrySendDelay = 1;  // seconds

  BackendService(Features::EngineWrappers::WorldUpdate& worldUpdate, const NetworkSettings& networkSettings);

  /// How many requests of the last run are still to be sent. The login waits for them.
  const Core::IReadOnlyReactiveValue<int>& LeftOfLastRun() const { return _leftOfLastRun; }

protected:
  void Process(const PendingOperation& operation) override;
  void Send(RequestType type, Bytes request, ResponseHandler onResponse) override;

private:
  struct QueuedRequest {
    Bytes Envelope;
    ResponseHandler OnResponse;
    std::optional<int64_t> Unsent = {};  // its number in UnsentRequests
  };

  void OnUpdate();
  void SendNext();
  void OnAnswer(const HttpAnswer& answer);
  void OnFailure(const std::string& problem);
  /// Handles the server's response to an operation, or to a request left over from the last run.
  void OnJudged(ResponseCode code, const Text& error);
  void Handle(const Backend::Shared::Response::ResponseContainer& response, const ResponseHandler& onResponse);

  Text _address;
  UnsentRequests _unsent;
  Core::ReactiveValue<int> _leftOfLastRun;
  std::deque<QueuedRequest> _requestQueue;  // the first may be in flight
  bool _isSending = false;
  float _delay = 0;
  std::string _problem;  // error of the latest attempt, empty on success
  Subscriptions _subscriptions;
};

}  // namespace Network
