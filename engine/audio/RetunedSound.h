#pragma once
#include <SDL_mixer.h>

namespace Engine {

/// A sound played a little higher or lower, and that much faster or slower.
class RetunedSound {
public:
  /// What it made before must not play any more.
  Mix_Chunk* Make(const Mix_Chunk& sound, float pitch);

private:
  std::vector<float> _samples;
  Mix_Chunk _chunk{};
};

}  // namespace Engine
