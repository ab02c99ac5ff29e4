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

/// An operation on its way to the player's rules, and what it takes to send it.
struct PendingOperation {
  SharedOperationType Type{};
  std::function<void(SharedContext&, DateTime)> Apply;
  std::function<Bytes()> Serialize;
};

/// The client's one door to the backend: every change of the player's lasting state goes through it, and every question
/// to the server. The game cannot tell whether a server answers or the device itself.
class IBackendService {
public:
  virtual ~IBackendService() = default;

  /// Applies an operation by the shared rules, at once. What came of it is told by the rules' callbacks, which have run
  /// when this returns. Fails when the rules do.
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

  /// Asks the server. The answer may come within the call, in a later frame or never: while the server is closed, and
  /// when the owner has gone by then. With any code but success the response may be empty. An answer that can't be read
  /// counts as an error.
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

  /// Builds the player's rules over his profile, which the backend keeps from now on.
  virtual SharedContext& SetupSharedContext(SharedContextFactory& sharedContextFactory,
                                            std::shared_ptr<SharedProfile> responseProfile, Text id) = 0;

  /// Sets the server's clock: its time at a reading of the millisecond counter.
  virtual void SetupServerTime(uint32_t syncTicks, DateTime syncTime) = 0;
  virtual DateTime ServerTimeUtc() const = 0;

  Event<> UnderMaintenance;
  Event<> Outdated;
  /// The game can't go on: the server has refused an operation, or has sent what no game can begin with. Tells why.
  Event<Text> OperationError;
  /// The player can't begin, since the server gives no answer. Raised at each try, until it does.
  Event<> Unreachable;
  Event<> Reached;

protected:
  using ResponseHandler = std::function<void(const Bytes& data, ResponseCode code, const Text& error)>;
  virtual void Process(const PendingOperation& operation) = 0;
  virtual void Send(RequestType type, Bytes request, ResponseHandler onResponse) = 0;

private:
  /// The same handler, which does nothing once its owner has gone.
  static ResponseHandler OwnedBy(Subscriptions& owner, ResponseHandler onResponse);

  /// Gives what is wrong with the data, or none.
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
