#pragma once

namespace Backend::DevServer {

/// Listens on this machine alone and answers one request after the other: as much HTTP as the game speaks.
class HttpServer {
public:
  /// What to do with the body of a request; gives the body of the answer.
  using Handler = std::function<std::vector<uint8_t>(std::span<const uint8_t> body)>;

  /// Port 0 takes any that is free.
  HttpServer(uint16_t port, std::string path, Handler handler);
  ~HttpServer();

  uint16_t Port() const { return _port; }

  /// Waits for one request and answers it.
  void ServeOne();

private:
  void Answer(int connection);

  int _socket;
  uint16_t _port = 0;
  std::string _path;
  Handler _handler;
};

}  // namespace Backend::DevServer
