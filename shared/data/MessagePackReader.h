#pragma once

namespace Network::Shared {

/// Reads untrusted MessagePack. It never reads out of bounds, and rejects counts that the remaining bytes could not
/// hold. Every error throws std::runtime_error.
class MessagePackReader {
public:
  explicit MessagePackReader(std::span<const uint8_t> bytes) : _bytes(bytes) {}

  /// What has not been read yet.
  std::span<const uint8_t> Rest() const { return _bytes; }

  /// Consumes the next value if it is nil.
  bool TryNil();
  bool Flag();
  int64_t Integer();
  /// Any number, also one that is written as an integer.
  double Number();
  std::string_view Text();
  std::span<const uint8_t> Binary();
  size_t ListHeader() { return Header(0x90, 0xdc); }
  size_t MapHeader() { return Header(0x80, 0xde); }
  /// The content of an extension of that type, if one comes next.
  std::optional<std::span<const uint8_t>> TryExtension(uint8_t type);
  /// Skips one value, including nested ones.
  void Skip();

private:
  uint8_t Peek() const;
  std::span<const uint8_t> Take(size_t count);
  /// Reads a big-endian number of `size` bytes.
  uint64_t Big(size_t size);
  size_t Header(uint8_t shortCode, uint8_t longCode);
  [[noreturn]] void FailAt(uint8_t code) const;

  std::span<const uint8_t> _bytes;  // what is left
};

}  // namespace Network::Shared
