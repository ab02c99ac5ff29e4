#include "backend/BackendService.h"

#include "core/container/Service.h"
#include "engine/base/Guard.h"
#include "engine/tasks/Clock.h"
#include "shared/data/ProfileExtensions.h"

namespace Network {

using namespace Backend::Shared::Request;
using namespace Backend::Shared::Response;

BackendService::BackendService(Features::EngineWrappers::WorldUpdate& worldUpdate,
                               const NetworkSettings& networkSettings)
    : _address(networkSettings.RequestAddress()) {
  if (_address.IsNone())
    Log::Error("The server address \"{}\" is not secure: it must begin with https://", networkSettings.ServerURL);
  else
    worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &BackendService::OnUpdate);
}

void BackendService::Process(const PendingOperation& operation) {
  DateTime time = ServerTimeUtc();
  Apply(operation, time);
  RunCallbacks();

  struct ProcessSharedOperation record {
    operation.Type, 0, operation.Serialize(), Shared::Serialize(Profile()), time.Ticks
  };
  record.Hash = Backend::Shared::Data::UserProfile::ProfileExtensions::GetSerializedProfileHash(record.SharedProfile);
  SendRequest<SharedOperationResponse>(record, _subscriptions, [this](auto&, ResponseCode code, const Text& error) {
    if (code != ResponseCode::Success) OperationError.Raise(error);
  });
}

void BackendService::Send(RequestType type, Bytes request, ResponseHandler onResponse) {
  RequestContainer envelope{type, Id(), std::move(request)};
  _requestQueue.push_back({Shared::Serialize(envelope), std::move(onResponse)});
}

void BackendService::OnUpdate() {
  _delay -= Clock::Delta();
  if (_delay <= 0) SendNext();
}

void BackendService::SendNext() {
  if (_isSending || _requestQueue.empty()) return;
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
      problem = failure.what();  // somebody else has answered: the login page of a network, say
    }
  if (!problem.empty()) {
    Log::Error("A request did not get through: {}", problem);
    _delay = RetrySendDelay;
    return;
  }

  ResponseHandler onResponse = std::move(_requestQueue.front().OnResponse);
  _requestQueue.pop_front();
  Guard("Answer of the server", [&] { Handle(response, onResponse); });
  SendNext();
}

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
