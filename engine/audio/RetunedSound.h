#pragma once
#include <SDL_mixer.h>

namespace Engine {

/// A sound played a little higher or lower, and that much faster or slower.
class RetunedSound {
public:
  /// The chunk returned by the previous call must no longer be playing.
  Mix_Chunk* Make(const Mix_Chunk& sound, float pitch);

private:
  std::vector<float> _samples;
  Mix_Chunk _chunk{};
};

}  // namespace Engine
