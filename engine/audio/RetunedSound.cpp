/*
 * Resamples a chunk into a buffer of its own, blending neighbouring frames linearly; the returned
 * chunk points into that buffer.
 */
#include "engine/audio/RetunedSound.h"

namespace Engine {

Mix_Chunk* RetunedSound::Make(const Mix_Chunk& sound, float pitch) {
  int ears = 2;
  Mix_QuerySpec(nullptr, nullptr, &ears);
  auto step = static_cast<size_t>(ears);
  std::span samples(reinterpret_cast<const float*>(sound.abuf), sound.alen / sizeof(float));
  size_t last = std::max<size_t>(samples.size() / step, 1) - 1;
  // A higher pitch takes longer steps: 1001 frames at pitch 1.25 become 1000 / 1.25 = 800. A
  // single frame gives an empty result.
  _samples.resize(static_cast<size_t>(static_cast<float>(last) / pitch) * step);
  for (size_t i = 0; i < _samples.size(); i++) {
    float place = static_cast<float>(i / step) * pitch;
    // Held at last - 1 so that a following frame exists to blend with.
    size_t before = std::min(static_cast<size_t>(place), last - 1) * step + i % step;
    _samples[i] = Lerp(samples[before], samples[before + step], glm::fract(place));
  }
  _chunk = {0, reinterpret_cast<uint8_t*>(_samples.data()), static_cast<uint32_t>(_samples.size() * sizeof(float)),
            MIX_MAX_VOLUME};
  return &_chunk;
}

}  // namespace Engine
