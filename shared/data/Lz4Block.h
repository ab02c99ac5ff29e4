#pragma once

namespace Network::Shared {

/// One block of the LZ4 format.
///
/// The compressor is our own, since the profile's hash covers compressed bytes: client and server must compress
/// identically, and a library may choose other matches with its next version. Any valid block can be decompressed.
std::vector<uint8_t> CompressBlock(std::span<const uint8_t> data);

/// Decompresses a block. Throws when it is corrupt or doesn't decompress to `length` bytes.
std::vector<uint8_t> DecompressBlock(std::span<const uint8_t> block, int64_t length);

}  // namespace Network::Shared
