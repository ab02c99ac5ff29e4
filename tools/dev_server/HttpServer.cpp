/*
 * A small HTTP server that takes PUT requests for one path on the loopback interface and passes
 * their bodies to a handler. The constructor opens the listening socket, and each ServeOne call
 * then blocks for one connection, answers it and closes it. Requests are served one after another,
 * so a time limit per connection keeps a slow peer from holding up the rest.
 */
#include "HttpServer.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <charconv>
#include <system_error>

#include "engine/base/Log.h"

namespace Backend::DevServer {

namespace {

constexpr size_t MostHeader = 16 << 10;
constexpr size_t MostBody = 64 << 20;
constexpr std::string_view HeaderEnd = "\r\n\r\n";

// For calls that return a negative value and set errno on failure.
void Check(int result, const char* what) {
  if (result < 0) throw std::system_error(errno, std::generic_category(), what);
}

/// The header's Content-Length, or none when it is missing or malformed.
std::optional<size_t> ContentLength(std::string header) {
  std::ranges::transform(header, header.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
  // The leading line break ties the match to the start of a line, so "X-Content-Length:" is not
  // taken for it. The request line comes first, so a header field has a line break before it.
  constexpr std::string_view Name = "\r\ncontent-length:";
  size_t at = header.find(Name);
  if (at == header.npos) return {};
  at = header.find_first_not_of(' ', at + Name.size());
  size_t length = 0;
  // A minus sign or a number too large for size_t makes from_chars fail, which gives none.
  if (at == header.npos || std::from_chars(&header[at], header.data() + header.size(), length).ec != std::errc())
    return {};
  return length;
}

}  // namespace

/// An accepted connection, closed with this object.
class HttpServer::Connection {
public:
  explicit Connection(int socket) : _socket(socket) {}
  ~Connection() { close(_socket); }
  Connection(const Connection&) = delete;
  Connection& operator=(const Connection&) = delete;

  /// Appends the received bytes; returns false when the peer has closed the connection or is too slow.
  bool Receive(std::string& received) {
    char buffer[65536];
    ssize_t count = WaitFor(POLLIN) ? recv(_socket, buffer, sizeof(buffer), 0) : 0;
    if (count > 0) received.append(buffer, size_t(count));
    return count > 0;
  }

  void SendStatus(std::string_view status, std::span<const uint8_t> body = {}) {
    Send(
        fmt::format("HTTP/1.1 {}\r\nContent-Type: application/octet-stream\r\nContent-Length: {}\r\n"
                    "Connection: close\r\n\r\n",
                    status, body.size()));
    Send({reinterpret_cast<const char*>(body.data()), body.size()});
  }

private:
  void Send(std::string_view bytes) {
    while (!bytes.empty()) {
      // MSG_NOSIGNAL turns a closed peer into an error instead of a SIGPIPE that would end the
      // process. MSG_DONTWAIT makes send take only what fits now, so that waiting happens only in
      // WaitFor.
      ssize_t count = WaitFor(POLLOUT) ? send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL | MSG_DONTWAIT) : 0;
      if (count <= 0) return;
      bytes.remove_prefix(size_t(count));
    }
  }

  /// Returns false once the time is up. What can be done without waiting is still done then, since it may be this
  /// process that was stopped for a while and not the peer that is slow.
  bool WaitFor(short event) const {
    using namespace std::chrono;
    pollfd state{_socket, event, 0};
    auto left = duration_cast<milliseconds>(_end - steady_clock::now()).count();
    // A negative timeout would make poll wait forever, so it is cut off at 0, which only asks for
    // the current state.
    return poll(&state, 1, int(std::max<int64_t>(left, 0))) > 0;
  }

  int _socket;
  // Set once when the connection is accepted, so reading, the handler and the response share the
  // same time.
  std::chrono::steady_clock::time_point _end = std::chrono::steady_clock::now() + LongestRequest;
};

HttpServer::HttpServer(uint16_t port, std::string path, Handler handler)
    : _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)), _path(std::move(path)), _handler(std::move(handler)) {
  Check(_socket, "socket");
  int yes = 1;
  // Lets a restarted server bind its port again while old connections still linger in TIME_WAIT.
  setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(port);
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof(address);
  Check(bind(_socket, reinterpret_cast<sockaddr*>(&address), size), "bind");
  Check(listen(_socket, 16), "listen");
  // For port 0 the system picks a free one, so the real number is read back.
  Check(getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size), "getsockname");
  _port = ntohs(address.sin_port);
}

HttpServer::~HttpServer() { close(_socket); }

void HttpServer::ServeOne() {
  int socket = accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC);
  Check(socket, "accept");
  Connection connection(socket);
  // The handler runs before the status line is sent, so if it throws, the client sees the
  // connection close without a response.
  try {
    Answer(connection);
  } catch (const std::exception& failure) {
    Engine::Log::Error("A request gets no response: {}", failure.what());
  }
}

void HttpServer::Answer(Connection& connection) {
  std::string received;
  size_t end;
  // The size is tested before each read, so the text can exceed the limit by up to one receive
  // buffer.
  while ((end = received.find(HeaderEnd)) == received.npos)
    if (received.size() > MostHeader || !connection.Receive(received)) return;

  std::string header = received.substr(0, end);
  if (!header.starts_with("PUT ")) return connection.SendStatus("405 Method Not Allowed");
  // The space after the path makes it match as a whole and not as the beginning of a longer one.
  if (!header.starts_with("PUT " + _path + " ")) return connection.SendStatus("404 Not Found");
  std::optional<size_t> length = ContentLength(header);
  if (!length) return connection.SendStatus("411 Length Required");
  if (*length > MostBody) return connection.SendStatus("413 Payload Too Large");

  // The last read may already have brought part of the body along with the header.
  std::string body = received.substr(end + HeaderEnd.size());
  while (body.size() < *length)
    if (!connection.Receive(body)) return;
  // Bytes beyond the announced length are not passed on.
  connection.SendStatus("200 OK", _handler({reinterpret_cast<const uint8_t*>(body.data()), *length}));
}

}  // namespace Backend::DevServer
