/*
 * Drives an HttpServer through real sockets on the loopback address. A thread serves three
 * requests in turn while the test sends them with Ask: the handler throws on the first, the second
 * arrives too slowly, and the third must still get its answer. The time limit is static, so it is
 * shortened for this test and restored at its end.
 */
#include "HttpServer.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "engine/base/AtEnd.h"

namespace Backend::DevServer {
namespace {

/// A client that sends its request piece by piece, and returns what it has received when the server hangs up.
std::string Ask(uint16_t port, std::string_view request, size_t piece, std::chrono::milliseconds pause) {
  int connection = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  AtEnd hangUp([&] { close(connection); });
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(port);
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  if (connect(connection, reinterpret_cast<sockaddr*>(&address), sizeof(address)) < 0) return "not connected";
  for (; !request.empty(); request.remove_prefix(std::min(piece, request.size()))) {
    // Once the server has hung up, sending would raise SIGPIPE and end the whole test program.
    // With this flag it fails instead, and the loop stops.
    if (send(connection, request.data(), std::min(piece, request.size()), MSG_NOSIGNAL) < 0) break;
    std::this_thread::sleep_for(pause);
  }
  std::string answer(1000, '\0');
  // Waits for 1000 bytes or the end of the connection, so an answer in several parts arrives
  // whole. An error gives -1, which becomes a length of 0.
  answer.resize(size_t(std::max<ssize_t>(recv(connection, answer.data(), answer.size(), MSG_WAITALL), 0)));
  return answer;
}

TEST(HttpServerTest, OneBadRequestDoesNotStopTheOthers) {
  AtEnd restore([before = HttpServer::LongestRequest] { HttpServer::LongestRequest = before; });
  HttpServer::LongestRequest = std::chrono::milliseconds(200);
  int handled = 0;
  // Port 0 lets the system pick a free one, which Port() then reports.
  HttpServer server(0, "/path", [&](auto body) {
    if (handled++ == 0) throw std::runtime_error("the disk is full");
    return std::vector<uint8_t>(body.begin(), body.end());
  });
  // Declared after the server, so it is joined before the server is destroyed. The join waits for
  // three requests, so the test must send exactly that many.
  std::jthread thread([&] {
    for (int i = 0; i < 3; i++) server.ServeOne();
  });
  // These are 46 bytes. Sent singly with 20 ms after each, they take at least 920 ms, far beyond
  // the limit of 200 ms.
  constexpr std::string_view Request = "PUT /path HTTP/1.1\r\nContent-Length: 5\r\n\r\nhello";
  EXPECT_EQ(Ask(server.Port(), Request, Request.size(), {}), "") << "the handler has failed";
  // Each piece comes in time, but the whole would take over a second.
  EXPECT_EQ(Ask(server.Port(), Request, 1, std::chrono::milliseconds(20)), "");
  EXPECT_TRUE(Ask(server.Port(), Request, Request.size(), {}).ends_with("\r\n\r\nhello"));
  // The slow request never reached the handler: the count comes from the first and the third.
  EXPECT_EQ(handled, 2);
}

}  // namespace
}  // namespace Backend::DevServer
