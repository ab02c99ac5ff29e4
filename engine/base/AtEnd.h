#pragma once

namespace Engine {

/// A scope guard: calls a function on any exit from its scope, also when the enclosing coroutine is cancelled:
///
///   AtEnd open([&] { door.Open(); });
template <class F>
class [[nodiscard]] AtEnd {
public:
  explicit AtEnd(F work) : _work(std::move(work)) {}
  ~AtEnd() { _work(); }
  AtEnd(const AtEnd&) = delete;
  AtEnd& operator=(const AtEnd&) = delete;

private:
  F _work;
};

}  // namespace Engine
