/*
 * Decodes MessagePack values one after another from the front of a byte span. Peek looks at the
 * leading code, and Take alone cuts bytes off, so its length check also covers what is built on
 * it, such as Big, Text and Header. Text and Binary return views into the input, which must
 * outlive them. A throw can leave the reader in the middle of a value, past its code.
 */
#include "shared/data/MessagePackReader.h"

#include <bit>

namespace Network::Shared {

namespace {

std::string_view FormatName(uint8_t code) {
  if (code <= 0x7f) return "positive fixint";
  if (code <= 0x8f) return "fixmap";
  if (code <= 0x9f) return "fixarray";
  if (code <= 0xbf) return "fixstr";
  if (code >= 0xe0) return "negative fixint";
  // The branches above leave the 32 codes from 0xc0 to 0xdf, one for each name: 0xcc has index 12,
  // uint 8.
  static constexpr std::string_view Names[] = {
      "nil",       "never used", "false",    "true",     "bin 8",    "bin 16",   "bin 32",   "ext 8",
      "ext 16",    "ext 32",     "float 32", "float 64", "uint 8",   "uint 16",  "uint 32",  "uint 64",
      "int 8",     "int 16",     "int 32",   "int 64",   "fixext 1", "fixext 2", "fixext 4", "fixext 8",
      "fixext 16", "str 8",      "str 16",   "str 32",   "array 16", "array 32", "map 16",   "map 32"};
  return Names[code - 0xc0];
}

}  // namespace

void MessagePackReader::FailAt(uint8_t code) const {
  throw std::runtime_error(fmt::format("Unexpected msgpack code {} ({}) encountered.", code, FormatName(code)));
}

uint8_t MessagePackReader::Peek() const {
  if (_bytes.empty()) throw std::runtime_error("The msgpack data ends too early.");
  return _bytes[0];
}

std::span<const uint8_t> MessagePackReader::Take(size_t count) {
  if (count > _bytes.size()) throw std::runtime_error("The msgpack data ends too early.");
  auto taken = _bytes.first(count);
  _bytes = _bytes.subspan(count);
  return taken;
}

uint64_t MessagePackReader::Big(size_t size) {
  uint64_t number = 0;
  for (uint8_t byte : Take(size)) number = number << 8 | byte;
  return number;
}

bool MessagePackReader::TryNil() {
  if (Peek() != 0xc0) return false;
  Take(1);
  return true;
}

bool MessagePackReader::Flag() {
  uint8_t code = Take(1)[0];
  if (code != 0xc2 && code != 0xc3) FailAt(code);
  return code == 0xc3;
}

int64_t MessagePackReader::Integer() {
  uint8_t code = Peek();
  Take(1);
  if (code <= 0x7f) return code;
  if (code >= 0xe0) return int8_t(code);
  switch (code) {
    case 0xcc:
      return int64_t(Big(1));
    case 0xcd:
      return int64_t(Big(2));
    case 0xce:
      return int64_t(Big(4));
    case 0xcf: {
      uint64_t number = Big(8);
      // A larger number would turn negative in the signed result.
      if (number > uint64_t(INT64_MAX)) throw std::runtime_error(fmt::format("{} is out of range", number));
      return int64_t(number);
    }
    case 0xd0:
      // The narrow signed type restores the sign: byte 0xdf becomes -33, not 223.
      return int8_t(Big(1));
    case 0xd1:
      return int16_t(Big(2));
    case 0xd2:
      return int32_t(Big(4));
    case 0xd3:
      return int64_t(Big(8));
  }
  FailAt(code);
}

double MessagePackReader::Number() {
  uint8_t code = Peek();
  if (code == 0xca) {
    Take(1);
    return std::bit_cast<float>(uint32_t(Big(4)));
  }
  if (code == 0xcb) {
    Take(1);
    return std::bit_cast<double>(Big(8));
  }
  // Integer's range check and its failure on other codes apply here too. Beyond 2^53 the result
  // may be rounded.
  return double(Integer());
}

std::string_view MessagePackReader::Text() {
  uint8_t code = Peek();
  Take(1);
  // A long code tells the size of the length field: 0xd9 has 1 << 0 = 1 byte, 0xda has 2 and 0xdb
  // has 4.
  size_t length = 0;
  if (code >= 0xa0 && code <= 0xbf)
    length = code & 0x1f;
  else if (code >= 0xd9 && code <= 0xdb)
    length = Big(size_t(1) << (code - 0xd9));
  else
    FailAt(code);
  auto bytes = Take(length);
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

std::span<const uint8_t> MessagePackReader::Binary() {
  uint8_t code = Peek();
  Take(1);
  if (code < 0xc4 || code > 0xc6) FailAt(code);
  return Take(Big(size_t(1) << (code - 0xc4)));
}

size_t MessagePackReader::Header(uint8_t shortCode, uint8_t longCode) {
  uint8_t code = Peek();
  Take(1);
  // For a list, 0x93 matches the short code 0x90 and holds the count 3, while 0xdc and 0xdd
  // precede a count of two or four bytes.
  size_t count = 0;
  if ((code & 0xf0) == shortCode)
    count = code & 0x0f;
  else if (code == longCode || code == longCode + 1)
    count = Big(code == longCode ? 2 : 4);
  else
    FailAt(code);
  // Each element takes a byte at least.
  if (count > _bytes.size()) throw std::runtime_error("The msgpack data ends too early.");
  return count;
}

std::optional<std::span<const uint8_t>> MessagePackReader::TryExtension(uint8_t type) {
  // Reads ahead on a copy, so that another type or kind of value leaves this reader where it was.
  // Content of the wanted type that is cut off still throws.
  MessagePackReader ahead = *this;
  if (_bytes.empty()) return {};
  uint8_t code = ahead.Take(1)[0];
  size_t length = 0;
  if (code >= 0xd4 && code <= 0xd8)
    length = size_t(1) << (code - 0xd4);
  else if (code >= 0xc7 && code <= 0xc9)
    length = ahead.Big(size_t(1) << (code - 0xc7));
  else
    return {};
  if (ahead.Big(1) != type) return {};
  auto content = ahead.Take(length);
  *this = ahead;
  return content;
}

void MessagePackReader::Skip() {
  // Counts the remaining values instead of recursing, so deep nesting can't overflow the stack.
  for (size_t left = 1; left > 0; left--) {
    // The current value is still counted in `left`: a list of three makes it 1 + 3 = 4, and the
    // loop's step leaves 3. A map adds two for each entry, its key and its value. The integer
    // codes repeat their sizes after four: 0xd1 gives 5 % 4 = 1, so 1 + 2 = 3 bytes go.
    uint8_t code = Peek();
    if ((code >= 0x80 && code <= 0x8f) || code == 0xde || code == 0xdf)
      left += 2 * MapHeader();
    else if ((code >= 0x90 && code <= 0x9f) || code == 0xdc || code == 0xdd)
      left += ListHeader();
    else if ((code >= 0xa0 && code <= 0xbf) || (code >= 0xd9 && code <= 0xdb))
      Text();
    else if (code >= 0xc4 && code <= 0xc6)
      Binary();
    else if (code == 0xca || code == 0xcb)
      Number();
    else if (code >= 0xcc && code <= 0xd3)
      Take(1 + (size_t(1) << (code - 0xcc) % 4));
    else if (code >= 0xd4 && code <= 0xd8)
      Take(2 + (size_t(1) << (code - 0xd4)));
    else if (code >= 0xc7 && code <= 0xc9)
      Take(1), Take(1 + Big(size_t(1) << (code - 0xc7)));
    else if (code == 0xc1)
      FailAt(code);
    else
      Take(1);
  }
}

}  // namespace Network::Shared
