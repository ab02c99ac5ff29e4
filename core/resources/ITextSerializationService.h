#pragma once
#include "shared/data/configs/Configuration.h"

namespace Core {

/// Serializes records to and from the text format of configuration documents.
class ITextSerializationService {
public:
  virtual ~ITextSerializationService() = default;

  template <class T>
  std::string Serialize(const T& data) const {
    return Write(T::Describe(), &data);
  }

  /// Throws, with the location and the reason, when the text is not a valid T.
  template <class T>
  T Deserialize(std::string_view text) const {
    T data{};
    Read(T::Describe(), &data, text);
    return data;
  }

  /// Reads a document that names its own configuration type.
  virtual Network::Shared::Configs::Configuration Deserialize(std::string_view text) const = 0;

private:
  virtual std::string Write(const RecordType& type, const void* data) const = 0;
  virtual void Read(const RecordType& type, void* data, std::string_view text) const = 0;
};

}  // namespace Core
