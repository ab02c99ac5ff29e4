/*
 * Checks the block compression from both sides: input that is compressed and decompressed must
 * come back the same, and arbitrary bytes given to the decompressor may fail only with a
 * std::runtime_error.
 */
#include "shared/data/Lz4Block.h"

using namespace Network::Shared;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  std::span<const uint8_t> bytes(data, size);
  std::vector<uint8_t> block = CompressBlock(bytes);
  // Stands outside the try block, so an exception on a block that CompressBlock itself made also
  // ends the run.
  if (!std::ranges::equal(DecompressBlock(block, int64_t(size)), bytes)) std::abort();
  try {
    // The claimed size is ten times the input, so 100 bytes are read as a block of 1000.
    DecompressBlock(bytes, int64_t(size) * 10);
  } catch (const std::runtime_error&) {
  }
  return 0;
}
