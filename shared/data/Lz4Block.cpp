#include "shared/data/Lz4Block.h"

#include <lz4.h>

#include <cstring>

namespace Network::Shared {

namespace {

constexpr size_t LeastMatch = 4;
constexpr size_t MatchMargin = 12;   // no match begins closer to the end
constexpr size_t LiteralMargin = 5;  // no match ends closer to the end
constexpr size_t MostDistance = 65535;
constexpr size_t SmallInput = 65536 + MatchMargin - 1;  // below this, every position fits 16 bits

/// A greedy compressor: finds matches with a hash table of the last position of each four-byte sequence.
template <class TPosition, int HashBits>
class Compressor {
public:
  explicit Compressor(std::span<const uint8_t> data) : _data(data) {}

  std::vector<uint8_t> Run() {
    _out.reserve(_data.size() + _data.size() / 255 + 16);
    size_t at = 0;
    size_t match = 0;
    if (_data.size() > MatchMargin) {
      Remember(0);
      at = 1;
      while (FindMatch(at, match)) {
        while (at > _anchor && match > 0 && _data[at - 1] == _data[match - 1]) at--, match--;
        do {
          at = WriteMatch(at, match);
          if (at > LastStart()) return Finish();
          Remember(at - 2);
          match = Remember(at);
        } while (Fits(at, match));
        at++;
      }
    }
    return Finish();
  }

private:
  size_t LastStart() const { return _data.size() - MatchMargin; }

  uint32_t Four(size_t at) const {
    uint32_t bytes;
    std::memcpy(&bytes, &_data[at], 4);
    return bytes;
  }

  /// Stores the position under the hash of its four bytes, and returns the previous entry.
  size_t Remember(size_t at) {
    TPosition& slot = _places[Four(at) * 2654435761u >> (32 - HashBits)];
    return std::exchange(slot, TPosition(at));
  }

  bool Fits(size_t at, size_t match) const { return at - match <= MostDistance && Four(at) == Four(match); }

  /// Finds the next match from `at` on. The step grows the longer nothing is found.
  bool FindMatch(size_t& at, size_t& match) {
    for (size_t attempts = 67;; attempts++) {
      size_t next = at + (attempts >> 6);
      if (next > LastStart()) return false;
      match = Remember(at);
      if (Fits(at, match)) return true;
      at = next;
    }
  }

  /// Writes the literals since the last match, then this match, and returns the position after it.
  size_t WriteMatch(size_t at, size_t match) {
    size_t end = at + LeastMatch;
    size_t limit = _data.size() - LiteralMargin;
    while (end < limit && _data[end] == _data[end - at + match]) end++;

    size_t length = end - at - LeastMatch;
    WriteLiterals(at, length);
    size_t distance = at - match;
    _out.push_back(uint8_t(distance));
    _out.push_back(uint8_t(distance >> 8));
    WriteRest(length);
    _anchor = end;
    return end;
  }

  void WriteLiterals(size_t end, size_t matchLength) {
    size_t count = end - _anchor;
    _out.push_back(uint8_t(std::min<size_t>(count, 15) << 4 | std::min<size_t>(matchLength, 15)));
    WriteRest(count);
    _out.insert(_out.end(), _data.begin() + ptrdiff_t(_anchor), _data.begin() + ptrdiff_t(end));
  }

  /// Writes the part of a length that doesn't fit its four bits in the token.
  void WriteRest(size_t length) {
    if (length < 15) return;
    for (length -= 15; length >= 255; length -= 255) _out.push_back(255);
    _out.push_back(uint8_t(length));
  }

  std::vector<uint8_t> Finish() {
    WriteLiterals(_data.size(), 0);
    return std::move(_out);
  }

  std::span<const uint8_t> _data;
  std::vector<uint8_t> _out;
  size_t _anchor = 0;  // the end of what is written
  std::array<TPosition, size_t(1) << HashBits> _places{};
};

}  // namespace

std::vector<uint8_t> CompressBlock(std::span<const uint8_t> data) {
  if (data.size() < SmallInput) return Compressor<uint16_t, 13>(data).Run();
  return Compressor<uint32_t, 12>(data).Run();
}

std::vector<uint8_t> DecompressBlock(std::span<const uint8_t> block, int64_t length) {
  constexpr int64_t MostBytes = 64 << 20;
  constexpr auto Corrupted = "LZ4 block is corrupted, or invalid length has been given.";
  // A block cannot hold more than 255 times its own length, whatever it claims.
  if (length < 0 || length > MostBytes || length > int64_t(block.size()) * 255 + 64)
    throw std::runtime_error(Corrupted);
  std::vector<uint8_t> data(static_cast<size_t>(length));
  int written = LZ4_decompress_safe(reinterpret_cast<const char*>(block.data()), reinterpret_cast<char*>(data.data()),
                                    int(block.size()), int(length));
  if (written != length) throw std::runtime_error(Corrupted);
  return data;
}

}  // namespace Network::Shared
