#pragma once
#include "engine/base/Record.h"

namespace Network::Shared::Configs {

/// One configuration document: a record of one of the types in AllKinds, named by its "$type". Reading any other type
/// throws.
class Configuration {
public:
  Configuration() = default;

  static Configuration Read(std::string_view document);

  std::type_index Type() const { return *_type; }
  void* Record() const { return _record.get(); }

  /// The record as a T, or null when it has another type.
  template <class T>
  const T* As() const {
    return *_type == typeid(T) ? static_cast<const T*>(_record.get()) : nullptr;
  }

  /// Replaces the record with a default-constructed T.
  template <class T>
  T& Emplace() {
    auto record = std::make_shared<T>();
    _record = record;
    _type = &typeid(T);
    return *record;
  }

  static const Engine::KindsOf<Configuration>& AllKinds();
  const void* Get(const std::type_info*& kind) const;

private:
  std::shared_ptr<void> _record;
  const std::type_info* _type = &typeid(void);
};

}  // namespace Network::Shared::Configs
