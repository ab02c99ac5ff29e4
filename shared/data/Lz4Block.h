#pragma once

namespace Network::Shared {

/// One block of the LZ4 format.
///
/// The compressor is our own, since the profile's hash covers compressed bytes: client and server must pack alike, and
/// a library may choose other matches with its next version. Any block that follows the format can be unpacked.
std::vector<uint8_t> CompressBlock(std::span<const uint8_t> data);

/// Unpacks a block of known length. Fails when the block is corrupt or says otherwise.
std::vector<uint8_t> DecompressBlock(std::span<const uint8_t> block, int64_t length);

}  // namespace Network::Shared
