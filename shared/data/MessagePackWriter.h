#pragma once

namespace Network::Shared {

/// Writes MessagePack, always in the shortest form: the bytes are hashed, so there is one way to write each value.
class MessagePackWriter {
public:
  void Nil() { Byte(0xc0); }
  void Flag(bool flag) { Byte(flag ? 0xc3 : 0xc2); }
  void Integer(int64_t number);
  /// Always five bytes.
  void Int32(int32_t number);
  void Float(float number);
  void Text(std::string_view text);
  void Binary(std::span<const uint8_t> bytes);
  void ListHeader(size_t count) { Header(0x90, 0xdc, count); }
  void MapHeader(size_t count) { Header(0x80, 0xde, count); }
  void ExtensionHeader(uint8_t type, size_t length);
  void Raw(std::span<const uint8_t> bytes) { _bytes.insert(_bytes.end(), bytes.begin(), bytes.end()); }

  const std::vector<uint8_t>& Written() const { return _bytes; }
  std::vector<uint8_t> Take() { return std::move(_bytes); }

private:
  void Byte(uint8_t byte) { _bytes.push_back(byte); }
  /// Writes a code followed by a big-endian number.
  template <class TNumber>
  void Big(uint8_t code, TNumber number);
  void Header(uint8_t shortCode, uint8_t longCode, size_t count);

  std::vector<uint8_t> _bytes;
};

}  // namespace Network::Shared
