#pragma once
#include <SDL_mixer.h>

#include "engine/audio/AudioClip.h"
#include "engine/audio/SoundDevice.h"

namespace Engine {

/// A clip in SDL_mixer's form: either Sound or Music is set.
struct AudioClip::Decoded {
  ~Decoded() {
    Mix_FreeChunk(Sound);
    Mix_FreeMusic(Music);
  }

  std::shared_ptr<SoundDevice> Device = SoundDevice::Open();
  std::string Bytes;  // music is decoded from here while it plays
  Mix_Chunk* Sound = nullptr;
  Mix_Music* Music = nullptr;
  float LastLoudness = 0;  // when it was last started
  float LastTime = -1;
};

}  // namespace Engine
