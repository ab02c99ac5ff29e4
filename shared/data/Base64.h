#pragma once

namespace Network::Shared {

/// Standard Base64, with "=" padding.
std::string ToBase64(std::span<const uint8_t> bytes);
/// Throws std::invalid_argument for invalid input.
std::vector<uint8_t> FromBase64(std::string_view text);

}  // namespace Network::Shared
