/*
 * Appends MessagePack values to one growing byte buffer. Each method picks a code by the size of
 * its value, then Byte or Big writes it. Headers only announce what follows: the caller must then
 * write exactly that many elements, or that many content bytes through Raw.
 */
#include "shared/data/MessagePackWriter.h"

#include <bit>

namespace Network::Shared {

// Defined here, so only this file can use it without an explicit instantiation. It fills the bytes
// from the back: 300 after 0xcd becomes cd 01 2c.
template <class TNumber>
void MessagePackWriter::Big(uint8_t code, TNumber number) {
  uint8_t bytes[1 + sizeof(TNumber)] = {code};
  for (size_t i = sizeof(TNumber); i > 0; i--) {
    bytes[i] = uint8_t(number);
    number = TNumber(uint64_t(number) >> 8);
  }
  Raw(bytes);
}

void MessagePackWriter::Integer(int64_t number) {
  if (number >= 0) {
    if (number <= 0x7f) return Byte(uint8_t(number));
    if (number <= UINT8_MAX) return Big(0xcc, uint8_t(number));
    if (number <= UINT16_MAX) return Big(0xcd, uint16_t(number));
    if (number <= UINT32_MAX) return Big(0xce, uint32_t(number));
    return Big(0xcf, uint64_t(number));
  }
  // From here on the casts keep the low bytes of the two's complement: -32 is the single byte e0,
  // and -33 becomes d0 df.
  if (number >= -32) return Byte(uint8_t(number));
  if (number >= INT8_MIN) return Big(0xd0, uint8_t(number));
  if (number >= INT16_MIN) return Big(0xd1, uint16_t(number));
  if (number >= INT32_MIN) return Big(0xd2, uint32_t(number));
  return Big(0xd3, uint64_t(number));
}

void MessagePackWriter::Int32(int32_t number) { Big(0xd2, uint32_t(number)); }

void MessagePackWriter::Float(float number) { Big(0xca, std::bit_cast<uint32_t>(number)); }

void MessagePackWriter::Text(std::string_view text) {
  if (text.size() < 32)
    Byte(uint8_t(0xa0 | text.size()));
  else if (text.size() <= UINT8_MAX)
    Big(0xd9, uint8_t(text.size()));
  else if (text.size() <= UINT16_MAX)
    Big(0xda, uint16_t(text.size()));
  else
    Big(0xdb, uint32_t(text.size()));
  _bytes.insert(_bytes.end(), text.begin(), text.end());
}

void MessagePackWriter::Binary(std::span<const uint8_t> bytes) {
  if (bytes.size() <= UINT8_MAX)
    Big(0xc4, uint8_t(bytes.size()));
  else if (bytes.size() <= UINT16_MAX)
    Big(0xc5, uint16_t(bytes.size()));
  else
    Big(0xc6, uint32_t(bytes.size()));
  Raw(bytes);
}

void MessagePackWriter::ExtensionHeader(uint8_t type, size_t length) {
  // Lengths 1, 2, 4, 8 and 16 have codes of their own, 0xd4 to 0xd8. Zero has no bit set, so it
  // takes 0xc7 with a length byte of 0.
  if (length <= 16 && std::has_single_bit(length))
    Byte(uint8_t(0xd4 + std::countr_zero(length)));
  else if (length <= UINT8_MAX)
    Big(0xc7, uint8_t(length));
  else if (length <= UINT16_MAX)
    Big(0xc8, uint16_t(length));
  else
    Big(0xc9, uint32_t(length));
  Byte(type);
}

void MessagePackWriter::Header(uint8_t shortCode, uint8_t longCode, size_t count) {
  if (count < 16)
    Byte(uint8_t(shortCode | count));
  else if (count <= UINT16_MAX)
    Big(longCode, uint16_t(count));
  else
    Big(uint8_t(longCode + 1), uint32_t(count));
}

}  // namespace Network::Shared
