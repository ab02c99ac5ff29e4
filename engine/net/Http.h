#pragma once
#include <chrono>

#include "engine/base/Subscriptions.h"

namespace Engine {

/// The result of an HTTP request.
struct HttpAnswer {
  std::vector<uint8_t> Body;
  std::string Error;  // empty: the server has answered with success, and the whole body is here
};

/// An HTTP client. Requests advance a little in each frame, without a thread of their own.
class Http {
public:
  /// The timeout of a whole request, from the first byte sent to the last byte received: others may be waiting for it.
  static inline std::chrono::milliseconds LongestExchange = std::chrono::minutes(3);

  /// Sends a PUT request to an http or https URL. The callback is called in a later frame, or never if its owner is
  /// gone by then. Limits: 10 seconds to connect, 60 seconds of silence from the server, 64 MB of response.
  static void Put(const std::string& address, std::vector<uint8_t> bytes, Subscriptions& owner,
                  std::function<void(const HttpAnswer&)> onAnswer);
};

}  // namespace Engine
