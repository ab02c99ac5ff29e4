#pragma once
#include <chrono>

namespace Backend::DevServer {

/// A minimal HTTP server: it listens on localhost only and handles one request at a time.
class HttpServer {
public:
  /// The time limit of a whole request, from the connection to the last byte of the response: the others wait for it.
  static inline std::chrono::milliseconds LongestRequest = std::chrono::seconds(10);

  /// Takes a request's body and returns the response's body. If it throws, the client gets no response.
  using Handler = std::function<std::vector<uint8_t>(std::span<const uint8_t> body)>;

  /// Port 0 takes any that is free.
  HttpServer(uint16_t port, std::string path, Handler handler);
  ~HttpServer();

  uint16_t Port() const { return _port; }

  /// Waits for one request and answers it.
  void ServeOne();

private:
  class Connection;
  void Answer(Connection& connection);

  int _socket;
  uint16_t _port = 0;
  std::string _path;
  Handler _handler;
};

}  // namespace Backend::DevServer
