#pragma once
#include "shared/data/configs/Configuration.h"

namespace Core {

/// Turns records into text and back, as configuration documents are written.
class ITextSerializationService {
public:
  virtual ~ITextSerializationService() = default;

  template <class T>
  std::string Serialize(const T& data) const {
    return Write(T::Describe(), &data);
  }

  /// Fails with the place and the reason when the text is no such record.
  template <class T>
  T Deserialize(std::string_view text) const {
    T data{};
    Read(T::Describe(), &data, text);
    return data;
  }

  /// A document that says itself which configuration it holds.
  virtual Network::Shared::Configs::Configuration Deserialize(std::string_view text) const = 0;

private:
  virtual std::string Write(const RecordType& type, const void* data) const = 0;
  virtual void Read(const RecordType& type, void* data, std::string_view text) const = 0;
};

}  // namespace Core
