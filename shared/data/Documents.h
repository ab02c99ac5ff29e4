#pragma once
#include "engine/base/List.h"
#include "engine/base/ValueType.h"

namespace Network::Shared {

// A document is one record in binary form, as it is stored, sent, and carried inside envelopes. From 64 bytes on it is
// packed. The same record gives the same bytes on every machine: the profile's hash is taken from them.

Bytes Serialize(const RecordType& type, const void* record);
void Deserialize(const RecordType& type, void* record, std::span<const uint8_t> document);

template <class T>
Bytes Serialize(const T& record) {
  return Serialize(T::Describe(), &record);
}

/// Fails with a SerializationError when the bytes are no such record.
template <class T>
T Deserialize(std::span<const uint8_t> document) {
  T record{};
  Deserialize(T::Describe(), &record, document);
  return record;
}

/// Bytes that are not the document that they should be. The message names the record and what is wrong.
class SerializationError : public std::runtime_error {
public:
  using std::runtime_error::runtime_error;
};

}  // namespace Network::Shared
