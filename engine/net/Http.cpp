/*
 * Sends PUT requests with curl's multi interface, without blocking the frame. Put creates a
 * Request, subscribes the callback and hands it to the one Requests object, which owns it while it
 * is in flight. Each frame, Advance lets curl do what it can at once and passes finished transfers
 * to End, which raises the answer and destroys the request.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>

#include "engine/base/Event.h"
#include "engine/base/Guard.h"
#include "engine/tasks/Frame.h"

namespace Engine {

namespace {

constexpr size_t LargestAnswer = 64 << 20;

/// One request in flight.
struct Request {
  // Curl does not copy the body, the header list or the error buffer, so they live in the request
  // until the transfer is over.
  Request(const std::string& address, std::vector<uint8_t> bytes);
  ~Request() {
    curl_slist_free_all(Headers);
    curl_easy_cleanup(Handle);
  }
  // Curl holds pointers into this object, so it must stay where it is.
  Request(const Request&) = delete;
  Request& operator=(const Request&) = delete;

  std::string Problem(CURLcode result) const;

  CURL* Handle = curl_easy_init();
  curl_slist* Headers = nullptr;
  std::string Address;
  std::vector<uint8_t> Sent;
  HttpAnswer Answer;
  Event<HttpAnswer> Answered;
  char CurlError[CURL_ERROR_SIZE] = "";
};

// Any return value other than count makes curl abort the transfer, so 0 turns an oversized body
// into an error.
size_t Receive(char* bytes, size_t, size_t count, void* request) {
  auto& body = static_cast<Request*>(request)->Answer.Body;
  if (body.size() + count > LargestAnswer) return 0;  // the server had sent no Content-Length
  body.insert(body.end(), bytes, bytes + count);
  return count;
}

Request::Request(const std::string& address, std::vector<uint8_t> bytes) : Address(address), Sent(std::move(bytes)) {
  // The empty header keeps curl from waiting for "100 Continue" before it sends a larger body.
  Headers = curl_slist_append(Headers, "Content-Type: application/octet-stream");
  Headers = curl_slist_append(Headers, "Expect:");
  // curl_easy_setopt is variadic and converts nothing, hence the exact long and curl_off_t types
  // below.
  auto set = [this](CURLoption option, auto value) { curl_easy_setopt(Handle, option, value); };
  set(CURLOPT_URL, Address.c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_CUSTOMREQUEST, "PUT");
  set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(Sent.size()));
  set(CURLOPT_POSTFIELDS, Sent.data());
  set(CURLOPT_HTTPHEADER, Headers);
  set(CURLOPT_CONNECTTIMEOUT, 10L);
  set(CURLOPT_QUICK_EXIT, 1L);  // or a frame would block until the DNS lookup gives up
  set(CURLOPT_TIMEOUT_MS, static_cast<long>(Http::LongestExchange.count()));
  set(CURLOPT_LOW_SPEED_LIMIT, 1L);
  set(CURLOPT_LOW_SPEED_TIME, 60L);
  set(CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(LargestAnswer));
  set(CURLOPT_ERRORBUFFER, CurlError);
  set(CURLOPT_WRITEFUNCTION, Receive);
  set(CURLOPT_WRITEDATA, this);
}

// Returns an empty text for success, which is a status from 200 to 299. Redirects are not
// followed, so a 302 is reported as a problem.
std::string Request::Problem(CURLcode result) const {
  if (result != CURLE_OK) return *CurlError ? CurlError : curl_easy_strerror(result);
  long status = 0;
  curl_easy_getinfo(Handle, CURLINFO_RESPONSE_CODE, &status);
  return status >= 200 && status < 300 ? "" : fmt::format("the server answered with status {}", status);
}

/// All requests in flight.
class Requests {
public:
  // The comma runs the global setup before the first handle is made.
  Requests() : _multi((curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init())) {}
  ~Requests() {
    // Handles must leave the multi handle before ~Request cleans them up.
    for (auto& [handle, request] : _requests) curl_multi_remove_handle(_multi, handle);
    _requests.clear();
    curl_multi_cleanup(_multi);
  }

  void Add(std::unique_ptr<Request> request) {
    curl_multi_add_handle(_multi, request->Handle);
    _requests.emplace(request->Handle, std::move(request));
  }

private:
  void Advance() {
    int count = 0;
    curl_multi_perform(_multi, &count);
    // The message becomes invalid when End removes the handle, so End receives its contents by
    // value.
    while (CURLMsg* message = curl_multi_info_read(_multi, &count))
      if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
  }

  void End(CURL* handle, CURLcode result) {
    curl_multi_remove_handle(_multi, handle);
    // Out of the map before the callback runs, so the callback may start another request; this one
    // is destroyed on return.
    std::unique_ptr<Request> request = std::move(_requests.extract(handle).mapped());
    request->Answer.Error = request->Problem(result);
    Guard("answer from " + request->Address, [&] { request->Answered.Raise(request->Answer); });
  }

  CURLM* _multi;
  std::map<CURL*, std::unique_ptr<Request>> _requests;
  // Declared last, so that what Advance uses exists before the step does.
  FrameStep _step{Phase::Input, "network", [this] { Advance(); }};
};

}  // namespace

void Http::Put(const std::string& address, std::vector<uint8_t> bytes, Subscriptions& owner,
               std::function<void(const HttpAnswer&)> onAnswer) {
  static Requests requests;
  auto request = std::make_unique<Request>(address, std::move(bytes));
  request->Answered.Subscribe(owner, std::move(onAnswer));
  requests.Add(std::move(request));
}

}  // namespace Engine
