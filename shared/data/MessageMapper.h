#pragma once
#include "shared/data/Envelopes.h"

namespace Backend::Shared {

/// Maps message records to their numeric keys. Two records with the same key do not compile.
template <class TMessages>
class MessageMapper;

template <class... TMessage>
class MessageMapper<TypeList<TMessage...>> {
public:
  template <class T>
  static constexpr int32_t GetKey() {
    static_assert((std::is_same_v<T, TMessage> || ...), "this record is no such message");
    return int32_t(T::Key);
  }

  /// Calls `visit.operator()<TMessage>()` for the record with this key. Throws for an unknown key.
  template <class TVisitor>
  static void VisitType(int32_t key, TVisitor&& visit) {
    bool found = ((int32_t(TMessage::Key) == key && (visit.template operator()<TMessage>(), true)) || ...);
    if (!found) throw std::out_of_range(fmt::format("no message has the number {}", key));
  }

private:
  static constexpr bool AreDistinct() {
    std::array keys{int32_t(TMessage::Key)...};
    std::ranges::sort(keys);
    return std::ranges::adjacent_find(keys) == keys.end();
  }
  static_assert(AreDistinct());
};

using RequestMapper = MessageMapper<Request::AllRequests>;
using OperationMapper = MessageMapper<Operations::AllOperations>;

}  // namespace Backend::Shared
