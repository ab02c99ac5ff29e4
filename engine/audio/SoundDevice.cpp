#include "engine/audio/SoundDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <mutex>

namespace Engine {

namespace {

bool TryOpen() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0) return true;
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  return false;
}

}  // namespace

std::shared_ptr<SoundDevice> SoundDevice::Open() {
  static std::mutex mutex;
  static std::weak_ptr<SoundDevice> current;
  std::lock_guard lock(mutex);
  std::shared_ptr<SoundDevice> device = current.lock();
  if (!device) current = device = std::make_shared<SoundDevice>();
  return device;
}

SoundDevice::SoundDevice() {
  if (!TryOpen()) {
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    if (!TryOpen()) throw std::runtime_error(fmt::format("no sound, not even silence: {}", Mix_GetError()));
  }
  Mix_Init(MIX_INIT_OGG);
  Mix_AllocateChannels(Channels);
}

SoundDevice::~SoundDevice() {
  Mix_CloseAudio();
  Mix_Quit();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace Engine
