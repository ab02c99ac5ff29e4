#pragma once

namespace Network::Shared {

/// The usual text form of bytes, with its "=" at the end.
std::string ToBase64(std::span<const uint8_t> bytes);
/// Fails with a std::invalid_argument for any other text.
std::vector<uint8_t> FromBase64(std::string_view text);

}  // namespace Network::Shared
