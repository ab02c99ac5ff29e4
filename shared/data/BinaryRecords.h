#pragma once
#include "engine/base/ValueType.h"
#include "shared/data/MessagePackReader.h"
#include "shared/data/MessagePackWriter.h"

namespace Network::Shared {

// Records in MessagePack. A record is a list of its fields in their order, so fields are only ever added at the end: a
// reader skips what it does not know, and what is missing keeps its default. A field that holds a record by value
// rejects nil; one that holds a pointer reads it as null.

void WriteBinary(const ValueType& type, const void* value, MessagePackWriter& writer);
void WriteBinary(const RecordType& type, const void* record, MessagePackWriter& writer);
void ReadBinary(const ValueType& type, void* value, MessagePackReader& reader);
void ReadBinary(const RecordType& type, void* record, MessagePackReader& reader);

}  // namespace Network::Shared
