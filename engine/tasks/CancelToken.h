#pragma once

namespace Engine {

/// Thrown out of a wait whose task was stopped or whose token was cancelled. It unwinds the task and is never logged.
class Cancelled : public std::exception {
public:
  const char* what() const noexcept override { return "the task was cancelled"; }
};

namespace Detail {

class CancelState;

/// Is notified at once when a source is cancelled: a wait.
class CancelListener {
public:
  CancelListener() = default;
  CancelListener(const CancelListener&) = delete;
  CancelListener& operator=(const CancelListener&) = delete;

protected:
  ~CancelListener() { StopListening(); }
  void Listen(std::shared_ptr<CancelState> state);
  void StopListening();

private:
  friend CancelState;
  virtual void OnCancel() = 0;

  std::shared_ptr<CancelState> _state;
};

}  // namespace Detail

/// A cancellation token. Waits take one: co_await NextFrame(token). A token that came from no source is never
/// cancelled.
class CancelToken {
public:
  CancelToken() = default;

  bool IsCancelled() const;

private:
  friend class CancelSource;
  friend class Wait;
  explicit CancelToken(std::shared_ptr<Detail::CancelState> state) : _state(std::move(state)) {}

  std::shared_ptr<Detail::CancelState> _state;
};

/// Cancels whatever was started with its token, on Cancel or when it goes out of scope.
class CancelSource {
public:
  CancelSource();
  ~CancelSource();
  CancelSource(const CancelSource&) = delete;
  CancelSource& operator=(const CancelSource&) = delete;

  CancelToken Token() const { return CancelToken(_state); }
  bool IsCancelled() const { return Token().IsCancelled(); }

  /// Cancels the waits that use this source's token, before it returns. A second call does nothing.
  void Cancel();

private:
  std::shared_ptr<Detail::CancelState> _state;
};

}  // namespace Engine
