#pragma once
#include "engine/base/Record.h"

namespace Network::Shared::Configs {

/// One configuration document: a record of one of the kinds that a document may hold. It says its own kind in "$type";
/// kinds that are not on the list are refused.
class Configuration {
public:
  Configuration() = default;

  static Configuration Read(std::string_view document);

  std::type_index Type() const { return *_type; }
  void* Record() const { return _record.get(); }

  /// The record as one of the kinds, or null when it is another.
  template <class T>
  const T* As() const {
    return *_type == typeid(T) ? static_cast<const T*>(_record.get()) : nullptr;
  }

  /// Makes it a document of this kind, with the defaults of the record.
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
