#pragma once
#include "engine/base/List.h"
#include "engine/base/ValueType.h"

namespace Network::Shared {

// A document is one serialized record, as it is stored, sent, and nested inside envelopes. From 64 bytes on it is
// compressed with LZ4. The same record gives the same bytes on every machine, since the profile's hash is computed from
// them.

Bytes Serialize(const RecordType& type, const void* record);
void Deserialize(const RecordType& type, void* record, std::span<const uint8_t> document);

template <class T>
Bytes Serialize(const T& record) {
  return Serialize(T::Describe(), &record);
}

/// Throws SerializationError when the bytes are not a valid T.
template <class T>
T Deserialize(std::span<const uint8_t> document) {
  T record{};
  Deserialize(T::Describe(), &record, document);
  return record;
}

/// Thrown for a document that can't be deserialized. The message names the record type and the problem.
class SerializationError : public std::runtime_error {
public:
  using std::runtime_error::runtime_error;
};

}  // namespace Network::Shared
