#pragma once
#include "engine/base/Event.h"
#include "shared/data/Documents.h"
#include "shared/data/MessageMapper.h"
#include "shared/rules/SharedContextFactory.h"

namespace Network {

using Backend::Shared::DateTime;
using Backend::Shared::Data::UserProfile::SharedProfile;
using Backend::Shared::Request::RequestType;
using Backend::Shared::Response::ResponseCode;
using Backend::Shared::Services::SharedContext;
using Backend::Shared::Services::SharedContextFactory;
using Backend::Shared::Services::SharedOperationType;

/// A type-erased operation: how to apply it to the shared rules, and how to serialize it.
struct PendingOperation {
  SharedOperationType Type{};
  std::function<void(SharedContext&, DateTime)> Apply;
  std::function<Bytes()> Serialize;
};

/// The client's only interface to the backend: every change to the profile and every server request goes through it.
/// The game cannot tell the online implementation from the offline one.
class IBackendService {
public:
  virtual ~IBackendService() = default;

  /// Applies an operation with the shared rules, synchronously. The outcome is reported through the rules' callbacks,
  /// which have run when this returns. Throws if the rules throw.
  template <class TOperation>
  void ProcessSharedOperation(const TOperation& operation) {
    Process({SharedOperationType(Backend::Shared::OperationMapper::GetKey<TOperation>()),
             [&](SharedContext& context, DateTime time) {
               auto* handler = context.GetOperationHandler<TOperation>();
               if (!handler) throw std::logic_error("nobody handles " + FullName<TOperation>());
               handler->Process(operation, time);
             },
             [&] { return Shared::Serialize(operation); }});
  }

  /// Sends a request. The callback may run within this call, in a later frame, or never: during maintenance, for an
  /// outdated client, or when the owner has been destroyed. With any code but Success the response may be empty. A
  /// response that can't be deserialized counts as an error.
  template <class TResponse, class TRequest>
  void SendRequest(const TRequest& request, Subscriptions& owner,
                   std::function<void(const TResponse& response, ResponseCode code, const Text& error)> onResponse) {
    Send(RequestType(Backend::Shared::RequestMapper::GetKey<TRequest>()), Shared::Serialize(request),
         OwnedBy(owner, [onResponse](const Bytes& data, ResponseCode code, const Text& error) {
           TResponse response;
           Text problem = Read(data, response);
           if (code != ResponseCode::Success || problem.IsNone())
             onResponse(response, code, error);
           else
             onResponse({}, ResponseCode::Error, problem);
         }));
  }

  /// Builds the shared rules over the player's profile, which the backend keeps from now on.
  virtual SharedContext& SetupSharedContext(SharedContextFactory& sharedContextFactory,
                                            std::shared_ptr<SharedProfile> responseProfile, Text id) = 0;

  /// Synchronizes with the server's clock: it showed `syncTime` when Clock::Milliseconds() was `syncTicks`.
  virtual void SetupServerTime(uint32_t syncTicks, DateTime syncTime) = 0;
  virtual DateTime ServerTimeUtc() const = 0;

  Event<> UnderMaintenance;
  Event<> Outdated;
  /// Fatal: the server has refused an operation, or has sent a response that the game can't start with. Carries the
  /// reason.
  Event<Text> OperationError;
  /// The server doesn't respond before the login. Raised on every failed attempt.
  Event<> Unreachable;
  Event<> Reached;

protected:
  using ResponseHandler = std::function<void(const Bytes& data, ResponseCode code, const Text& error)>;
  virtual void Process(const PendingOperation& operation) = 0;
  virtual void Send(RequestType type, Bytes request, ResponseHandler onResponse) = 0;

private:
  /// Wraps the handler so that it does nothing once its owner has been destroyed.
  static ResponseHandler OwnedBy(Subscriptions& owner, ResponseHandler onResponse);

  /// Deserializes the response. Returns the error message, or none on success.
  template <class TResponse>
  static Text Read(const Bytes& data, TResponse& response) {
    try {
      response = Shared::Deserialize<TResponse>(data);
      return nullptr;
    } catch (const Shared::SerializationError& failure) {
      return failure.what();
    }
  }
};

}  // namespace Network
