/*
 * Sends real requests to a small server on the loopback address, which gives prepared answers from
 * a thread of its own. Http::Put returns at once and the answer arrives while frames run, so Send
 * keeps running frames until it is there. The server takes one connection per answer, in order,
 * and its destructor waits for the last, so a test has to send as many requests as it prepared
 * answers.
 */
#include "engine/net/Http.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <thread>

#include "engine/tasks/Frame.h"

using namespace Engine;

namespace {

/// Answers one request after the other as told, and keeps what it was sent.
class Server {
public:
  enum class Pace { Normal, Dripping };  // a byte now and then, until the client has had enough

  explicit Server(std::vector<std::string> answers, Pace pace = Pace::Normal)
      : _answers(std::move(answers)), _pace(pace) {
    // The port stays 0, so the system picks a free one, which getsockname then reads back for
    // Address.
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    bind(_socket, reinterpret_cast<sockaddr*>(&address), sizeof(address));
    listen(_socket, 4);
    socklen_t size = sizeof(address);
    getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
    Address = fmt::format("http://127.0.0.1:{}/api/SendRequest", ntohs(address.sin_port));
    // Started last, when the socket listens and Address is set, so a client can connect as soon as
    // the constructor returns.
    _thread = std::thread([this] { Serve(); });
  }
  ~Server() {
    // The thread still uses the socket until its last answer is out, so the join comes before the
    // close.
    _thread.join();
    close(_socket);
  }

  std::string Address;
  std::vector<std::string> Received;

private:
  void Serve() {
    for (const std::string& answer : _answers) {
      int connection = accept(_socket, nullptr, nullptr);
      std::string& request = Received.emplace_back();
      char buffer[65536];
      // Large bodies arrive in pieces, so it reads on until the announced length is there or the
      // client hangs up.
      while (!IsWhole(request)) {
        ssize_t count = read(connection, buffer, sizeof(buffer));
        if (count <= 0) break;
        request.append(buffer, static_cast<size_t>(count));
      }
      for (size_t sent = 0; sent < answer.size();) {
        // May take only part of the answer, hence the loop. Without MSG_NOSIGNAL a client that
        // hung up would end the whole process with a signal.
        ssize_t count = send(connection, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
        if (count <= 0) break;
        sent += static_cast<size_t>(count);
      }
      // Ends when the client closes the connection and sending fails.
      while (_pace == Pace::Dripping && send(connection, "x", 1, MSG_NOSIGNAL) == 1)
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
      close(connection);
    }
  }

  static bool IsWhole(const std::string& request) {
    size_t head = request.find("\r\n\r\n");
    size_t length = request.find("Content-Length: ");
    if (head == std::string::npos || length == std::string::npos) return false;
    // 16 is the length of "Content-Length: " and 4 that of the empty line after the head.
    return request.size() >= head + 4 + std::stoul(request.substr(length + 16));
  }

  std::vector<std::string> _answers;
  Pace _pace;
  int _socket = socket(AF_INET, SOCK_STREAM, 0);
  std::thread _thread;
};

HttpAnswer Send(const std::string& address, std::vector<uint8_t> bytes) {
  Subscriptions owner;
  std::optional<HttpAnswer> received;
  Http::Put(address, std::move(bytes), owner, [&](const HttpAnswer& answer) { received = answer; });
  EXPECT_FALSE(received) << "never within the call";
  // Gives up after 5000 rounds of at least a millisecond, so a lost answer fails the test instead
  // of hanging it.
  for (int i = 0; i < 5000 && !received; i++) {
    Frame::Run(0.001);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  return received.value_or(HttpAnswer{{}, "no answer"});
}

TEST(HttpTest, SendsLargeBodiesWholeAndGivesTheBytesOfTheAnswer) {
  // The length of 41 is given because the body holds a zero byte, at which a plain literal would
  // end.
  Server server({std::string("HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\n\0\1\2", 41)});
  HttpAnswer answer = Send(server.Address, std::vector<uint8_t>(3'000'000, 0));
  EXPECT_EQ(answer.Error, "");
  EXPECT_EQ(answer.Body, (std::vector<uint8_t>{0, 1, 2}));
  const std::string& request = server.Received.at(0);
  EXPECT_TRUE(request.starts_with("PUT /api/SendRequest HTTP/1.1\r\n"));
  EXPECT_NE(request.find("Content-Type: application/octet-stream\r\n"), std::string::npos);
  // The server sends no interim reply, so a client that asked for one before its body would be
  // left waiting.
  EXPECT_EQ(request.find("Expect"), std::string::npos);
  EXPECT_GT(request.size(), 3'000'000u);
}

TEST(HttpTest, WhatIsNoWholeSuccessIsAnError) {
  // The second answer promises 9 bytes and closes after 3, the third points to a local file and
  // must not be followed, and the fourth is refused for the size it announces.
  Server server({"HTTP/1.1 500 Error\r\nContent-Length: 2\r\n\r\nno", "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ncut",
                 "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n",
                 "HTTP/1.1 200 OK\r\nContent-Length: 70000000\r\n\r\nxx"});
  // In the order of the answers above, as each request uses up the next one.
  for (const char* reason : {"status 500", "remaining", "status 302", "size"})
    EXPECT_NE(Send(server.Address, {1}).Error.find(reason), std::string::npos) << reason;
  EXPECT_NE(Send("http://127.0.0.1:1/", {1}).Error, "");
  EXPECT_NE(Send("file:///etc/passwd", {1}).Error, "");
}

TEST(HttpTest, AnAnswerMayNotDripForEver) {
  // The limit is shared by all requests, so it is put back at the end. At a byte every 20
  // milliseconds the whole body would take some 20 seconds, far beyond 200 milliseconds.
  auto longest = std::exchange(Http::LongestExchange, std::chrono::milliseconds(200));
  Server server({"HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\n"}, Server::Pace::Dripping);
  EXPECT_NE(Send(server.Address, {1}).Error.find("timed out"), std::string::npos);
  Http::LongestExchange = longest;
}

TEST(HttpTest, AnAnswerFindsNobodyWhoIsGone) {
  Server server({"HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"});
  {
    Subscriptions gone;
    // The owner ends right after the call, but the request still has to go out, or the server
    // would wait for its second connection.
    Http::Put(server.Address, {1}, gone, [](const HttpAnswer&) { ADD_FAILURE(); });
  }
  EXPECT_EQ(Send(server.Address, {2}).Error, "");
  // A late answer to the first request gets some more frames in which it would show up.
  for (int i = 0; i < 20; i++) Frame::Run(0.001);
}

}  // namespace
