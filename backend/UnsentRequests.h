#pragma once
#include "shared/data/Documents.h"

namespace Network {

/// What the player has done and the server has not confirmed yet, in a file beside his profile: he may leave the game
/// while the server is away. Each request and each confirmation is a line that is added at the end, so that a long
/// journey without a network costs no more for each step than a short one.
class UnsentRequests {
public:
  struct Request {
    int64_t Number = 0;
    Bytes Envelope;
  };

  /// Reads what the last start has left; a damaged line is passed over.
  explicit UnsentRequests(std::filesystem::path file);

  /// What the last start has left, in order.
  std::vector<Request> TakeLeft() { return std::move(_left); }

  /// Returns the number by which the request is confirmed.
  int64_t Add(const Bytes& envelope);
  /// The server has answered this request, and has heard of all before it.
  void Confirm(int64_t number);

private:
  void Read();
  void Write(const std::string& line, std::ios::openmode mode);

  std::filesystem::path _file;
  std::vector<Request> _left;
  int64_t _last = 0;
};

}  // namespace Network
