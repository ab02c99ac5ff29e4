#pragma once
// Included by the .cpp files of services, for the explicit instantiation at their end.

#include "core/container/Container.h"

namespace Core {
namespace Detail {

/// A placeholder for any one parameter of T's constructor: it converts to the parameter's type by resolving it.
template <class T>
struct Argument {
  Container* Source;

  template <class U>
  requires(!std::is_same_v<std::remove_const_t<U>, T>) operator U&() const {
    return Source->Resolve<std::remove_const_t<U>>();
  }
};

template <class T, size_t... N>
constexpr bool Takes(std::index_sequence<N...>) {
  return requires { T{((void)N, Argument<T>{nullptr})...}; };
}

/// How many parameters T's constructor has.
template <class T, size_t Count = 0>
constexpr size_t CountParameters() {
  static_assert(Count <= 64, "the class needs one public constructor that takes references and small records");
  if constexpr (Takes<T>(std::make_index_sequence<Count>()))
    return Count;
  else
    return CountParameters<T, Count + 1>();
}

template <class T, size_t... N>
T* Construct([[maybe_unused]] Container& container, std::index_sequence<N...>) {
  return new T{((void)N, Argument<T>{&container})...};  // braces guarantee left-to-right evaluation
}

}  // namespace Detail

template <class T>
Instance Service<T>::Make(Container& container) {
  return Instance::Make<T>(
      [&] { return Detail::Construct<T>(container, std::make_index_sequence<Detail::CountParameters<T>()>()); });
}

}  // namespace Core
