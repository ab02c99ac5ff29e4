#pragma once

namespace Backend::DevServer {

/// A minimal HTTP server: it listens on localhost only and handles one request at a time.
class HttpServer {
public:
  /// Takes a request's body and returns the response's body.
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
