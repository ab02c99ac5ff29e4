/*
 * Applies operations locally and delivers them, with all other requests, through one queue.
 * Process and Send only add to the queue; OnUpdate starts the sending once the delay has run out,
 * and OnAnswer continues with the next request at once. The front request stays in place until a
 * readable response arrives, so a failure needs only a new delay to be retried. Operations and
 * leaderboard points also have a copy on disk, which is confirmed when the server has judged them,
 * whether it accepted or refused them.
 */
#include "backend/BackendService.h"

#include "core/container/Service.h"
#include "engine/base/Guard.h"
#include "engine/platform/Application.h"
#include "engine/tasks/Clock.h"
#include "shared/data/ProfileExtensions.h"

namespace Network {

using namespace Backend::Shared::Request;
using namespace Backend::Shared::Response;

BackendService::BackendService(Features::EngineWrappers::WorldUpdate& worldUpdate,
                               const NetworkSettings& networkSettings)
    : _address(networkSettings.RequestAddress()), _unsent(Application::About().UserFolder / "requests") {
  for (auto& [number, envelope] : _unsent.TakeLeft()) {
    auto onResponse = [this](auto&, auto code, auto& error) {
      // Counts refused requests too, but not those turned away, which don't reach this handler.
      // With three left over, the value goes 3, 2, 1, 0.
      _leftOfLastRun.Set(_leftOfLastRun.Value() - 1);
      OnJudged(code, error);
    };
    // Keeps the number it already has on disk, so it is confirmed under that number and not stored
    // a second time.
    _requestQueue.push_back({std::move(envelope), onResponse, number});
  }
  _leftOfLastRun.Set(int(_requestQueue.size()));
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &BackendService::OnUpdate);
}

void BackendService::Process(const PendingOperation& operation) {
  DateTime time = ServerTimeUtc();
  // Comes first because the record carries the resulting profile. If the rules throw, nothing is
  // queued.
  Apply(operation, time);

  struct ProcessSharedOperation record {
    operation.Type, 0, operation.Serialize(), Shared::Serialize(Profile()), time.Ticks
  };
  // Taken over the very bytes that are sent, so it must follow the serialization of the profile.
  record.Hash = Backend::Shared::Data::UserProfile::ProfileExtensions::GetSerializedProfileHash(record.SharedProfile);
  Send(RequestType::ProcessSharedOperation, Shared::Serialize(record),
       [this](auto&, auto code, auto& error) { OnJudged(code, error); });
  RunCallbacks();  // after Send, so that operations made by callbacks reach the server after this one
}

void BackendService::OnJudged(ResponseCode code, const Text& error) {
  if (code != ResponseCode::Success) OperationError.Raise(error);
}

void BackendService::Send(RequestType type, Bytes request, ResponseHandler onResponse) {
  QueuedRequest queued{Shared::Serialize(RequestContainer{type, Id(), std::move(request)}), std::move(onResponse)};
  bool isDeed = type == RequestType::ProcessSharedOperation || type == RequestType::AddLeaderboardPointsRequest;
  // Stored before it is queued, so a deed is on disk before any attempt to send it. Other
  // requests, such as the login, are lost when the game quits.
  if (isDeed) queued.Unsent = _unsent.Add(queued.Envelope);
  _requestQueue.push_back(std::move(queued));
}

void BackendService::OnUpdate() {
  _delay -= Clock::Delta();
  if (_delay <= 0) SendNext();
}

void BackendService::SendNext() {
  // Allows one request in flight, which keeps the order and lets OnAnswer take the front of the
  // queue as the one answered.
  if (_isSending || _requestQueue.empty()) return;
  if (_address.IsNone()) return OnFailure("the server's address is not secure: it must begin with https://");
  _isSending = true;
  const Bytes& envelope = _requestQueue.front().Envelope;
  Http::Put(_address, {envelope.begin(), envelope.end()}, _subscriptions,
            [this](const HttpAnswer& answer) { OnAnswer(answer); });
}

void BackendService::OnAnswer(const HttpAnswer& answer) {
  _isSending = false;
  std::string problem = answer.Error;
  ResponseContainer response;
  if (problem.empty()) try {
      response = Shared::Deserialize<ResponseContainer>(answer.Body);
    } catch (const Shared::SerializationError& failure) {
      problem = failure.what();  // not our server's response: a captive portal, for example
    }
  if (!problem.empty()) return OnFailure(problem);
  // Raised only by the first readable response after a failure, not by every response.
  if (!std::exchange(_problem, "").empty()) Reached.Raise();

  // Taken out before its handler runs, so requests that the handler adds line up behind those
  // already waiting.
  QueuedRequest request = std::move(_requestQueue.front());
  _requestQueue.pop_front();
  bool isTurnedAway = response.Code == ResponseCode::Outdated || response.Code == ResponseCode::Maintenance;
  if (request.Unsent && !isTurnedAway) _unsent.Confirm(*request.Unsent);
  bool isUsed = Guard("Answer of the server", [&] { Handle(response, request.OnResponse); });
  // Before the login there is no game to fall back on, so a handler that fails is fatal. Later the
  // failure stays within Guard.
  if (!isUsed && Id().IsNone()) OperationError.Raise("the game can't begin with this answer");
  if (request.Unsent && isTurnedAway) {
    // Back to the front, so that later operations can't overtake it. A request without a copy on
    // disk is dropped instead, and its handler never runs.
    _requestQueue.push_front(std::move(request));
    _delay = RetrySendDelay;
    return;
  }
  SendNext();
}

void BackendService::OnFailure(const std::string& problem) {
  // Logs a problem when it first appears or changes, not on every retry: ten timeouts in a row
  // with the same text give one line.
  if (std::exchange(_problem, problem) != problem) Log::Error("A request did not get through: {}", problem);
  _delay = RetrySendDelay;
  if (Id().IsNone()) Unreachable.Raise();  // after the login, play goes on without the server
}

// Being turned away concerns the whole client, so it becomes an event and the request's own
// handler isn't called.
void BackendService::Handle(const ResponseContainer& response, const ResponseHandler& onResponse) {
  if (response.Code == ResponseCode::Outdated)
    Outdated.Raise();
  else if (response.Code == ResponseCode::Maintenance)
    UnderMaintenance.Raise();
  else
    onResponse(response.Data, response.Code, response.ErrorText);
}

}  // namespace Network

template struct Core::Service<Network::BackendService>;
