#pragma once

namespace Engine {

/// A list of types to iterate over: `States::ForEach([&]<class TState>() { ... })`.
template <class... T>
struct TypeList {
  static constexpr size_t Count = sizeof...(T);

  template <class TVisitor>
  static void ForEach(TVisitor&& visit) {
    (visit.template operator()<T>(), ...);
  }
};

}  // namespace Engine
