#pragma once
#include <any>

#include "engine/base/TypeName.h"

namespace Core {

/// The parameters that one scene passes to the next: at most one value of each type.
class ContextParameters {
public:
  /// Throws when there is a value of this type already.
  template <class T>
  ContextParameters& Append(T parameter) {
    if (!_params.emplace(typeid(T), std::move(parameter)).second)
      throw std::invalid_argument(FullName<T>() + " already registered in params");
    return *this;
  }

  /// The value of this type, or a default one.
  template <class T>
  T Get() const {
    auto found = _params.find(typeid(T));
    return found == _params.end() ? T() : std::any_cast<T>(found->second);
  }

private:
  std::map<std::type_index, std::any> _params;
};

}  // namespace Core
