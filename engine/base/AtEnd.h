#pragma once

namespace Engine {

/// Does something at the end of its scope, however that comes, also when the task in which it stands is ended:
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
