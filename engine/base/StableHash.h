#pragma once

namespace Engine {

/// The same number for the same bytes on every machine: FNV-1a.
template <class TBytes>
uint32_t StableHash(const TBytes& bytes) {
  uint32_t hash = 2166136261;
  for (auto byte : bytes) hash = (hash ^ static_cast<uint8_t>(byte)) * 16777619;
  return hash;
}

}  // namespace Engine
