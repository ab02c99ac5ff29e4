#pragma once
#include "shared/data/Documents.h"

namespace Network {

/// The requests that the server has not confirmed yet, in a file in the user folder, since the player may quit while
/// the server is unreachable. The file is append-only, one line per request or confirmation, so the cost of a write
/// doesn't grow during a long session without a network.
class UnsentRequests {
public:
  struct Request {
    int64_t Number = 0;
    Bytes Envelope;
  };

  /// Reads the requests left over from the last run; damaged lines are skipped.
  explicit UnsentRequests(std::filesystem::path file);

  /// The requests left over from the last run, in order.
  std::vector<Request> TakeLeft() { return std::move(_left); }

  /// Returns the number by which the request is confirmed.
  int64_t Add(const Bytes& envelope);
  /// The server has answered this request, and so has received all before it.
  void Confirm(int64_t number);

private:
  void Read();
  void Write(const std::string& line, std::ios::openmode mode);

  std::filesystem::path _file;
  std::vector<Request> _left;
  int64_t _last = 0;
};

}  // namespace Network
