#pragma once
#include <chrono>

#include "engine/base/Subscriptions.h"

namespace Engine {

/// What came of a request.
struct HttpAnswer {
  std::vector<uint8_t> Body;
  std::string Error;  // empty: the server has answered with success, and the whole body is here
};

/// Talks to servers. Requests advance a little in each frame, without a thread of their own.
class Http {
public:
  /// From the first byte that is sent to the last one of the answer: somebody may wait behind it.
  static inline std::chrono::milliseconds LongestExchange = std::chrono::minutes(3);

  /// Sends bytes to an address, http or https. The answer comes in a later frame, or never when its owner is gone by
  /// then. A connection may take 10 seconds, a silence of the server 60, an answer 64 MB.
  static void Put(const std::string& address, std::vector<uint8_t> bytes, Subscriptions& owner,
                  std::function<void(const HttpAnswer&)> onAnswer);
};

}  // namespace Engine
