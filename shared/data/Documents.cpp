/*
 * Converts records to documents and back. Serialize writes the record plain and passes it through
 * Pack once it reaches LeastPacked bytes; Deserialize tells the two forms apart by the extension
 * header and undoes the packing first.
 */
#include "shared/data/Documents.h"

#include "shared/data/BinaryRecords.h"
#include "shared/data/Lz4Block.h"

namespace Network::Shared {

namespace {

constexpr size_t LeastPacked = 64;
constexpr uint8_t PackedType = 99;

// The extension holds the plain length and then the block. The 5 added to its size is the length's
// Int32, one marker byte and four of value, so a block of 100 bytes gives 105.
std::vector<uint8_t> Pack(std::span<const uint8_t> plain) {
  std::vector<uint8_t> block = CompressBlock(plain);
  MessagePackWriter writer;
  writer.ExtensionHeader(PackedType, block.size() + 5);
  writer.Int32(int32_t(plain.size()));
  writer.Raw(block);
  return writer.Take();
}

std::vector<uint8_t> Unpack(std::span<const uint8_t> packed) {
  MessagePackReader reader(packed);
  int64_t length = reader.Integer();
  return DecompressBlock(reader.Rest(), length);
}

}  // namespace

Bytes Serialize(const RecordType& type, const void* record) {
  MessagePackWriter writer;
  WriteBinary(type, record, writer);
  // 63 bytes stay plain and 64 are packed, even if that doesn't make them shorter.
  if (writer.Written().size() < LeastPacked) return writer.Take();
  return Pack(writer.Written());
}

void Deserialize(const RecordType& type, void* record, std::span<const uint8_t> document) {
  try {
    MessagePackReader reader(document);
    auto packed = reader.TryExtension(PackedType);
    // Declared out here because the new reader works on these bytes until ReadBinary returns.
    std::vector<uint8_t> plain = packed ? Unpack(*packed) : std::vector<uint8_t>();
    if (packed) reader = MessagePackReader(plain);
    ReadBinary(type, record, reader);
  } catch (const std::exception& error) {
    throw SerializationError(fmt::format("Failed to deserialize {}: {}", type.Name, error.what()));
  }
}

}  // namespace Network::Shared
