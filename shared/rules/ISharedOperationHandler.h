#pragma once
#include "shared/rules/DateTime.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services {

/// Applies one kind of operation to the profile.
///
/// A handler does all lookups and checks before it changes anything: an operation that does not apply, or that names
/// something unknown and throws, leaves the profile as it was. Time comes only from utcTime and random numbers only
/// from RandomService, so that client and server arrive at the same profile.
template <class TOperation>
class ISharedOperationHandler {
public:
  virtual ~ISharedOperationHandler() = default;
  virtual void Process(const TOperation& operation, DateTime utcTime) = 0;
};

class SharedContext;

/// The base of a service that applies operations: `class ShopService : Handles<SellItemOperation, BuyItemOperation>`.
template <class... TOperation>
class Handles : public ISharedOperationHandler<TOperation>... {
protected:
  explicit Handles(SharedContext& sharedContext);  // see SharedContext.h
};

}  // namespace Backend::Shared::Services
