/*
 * Opens SDL's audio output once and shares it through a weak pointer, so it closes with its last
 * user and a later Open starts it again. If the first attempt fails, SDL's dummy driver takes over
 * and the reason is kept. The mixed output passes through Soften.
 */
#include "engine/audio/SoundDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <mutex>

namespace Engine {

namespace {

/// A soft limiter: many sounds at once exceed the output range, and hard clipping would crackle.
void Soften(void*, uint8_t* samples, int size) {
  constexpr float Untouched = 0.7f, Rest = 1 - Untouched;
  for (float& sample : std::span(reinterpret_cast<float*>(samples), static_cast<size_t>(size) / sizeof(float))) {
    // Up to 0.7 a sample stays as it is; 1.0 becomes 0.7 + 0.3 * tanh(1), about 0.93, and even the
    // loudest doesn't exceed 1.
    float over = std::abs(sample) - Untouched;
    if (over > 0) sample = std::copysign(Untouched + Rest * std::tanh(over / Rest), sample);
  }
}

bool TryOpen() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  if (Mix_OpenAudio(44100, AUDIO_F32SYS, 2, 1024) == 0) return true;
  // Undone so that the next attempt initializes audio afresh, with the driver chosen by then.
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  return false;
}

}  // namespace

std::shared_ptr<SoundDevice> SoundDevice::Open() {
  static std::mutex mutex;
  static std::weak_ptr<SoundDevice> current;
  // Keeps two threads from each opening a device.
  std::lock_guard lock(mutex);
  std::shared_ptr<SoundDevice> device = current.lock();
  if (!device) current = device = std::make_shared<SoundDevice>();
  return device;
}

SoundDevice::SoundDevice() {
  if (!TryOpen()) {
    // Read before the second attempt, which may replace the message.
    _problem = SDL_GetError();
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    if (!TryOpen()) throw std::runtime_error(fmt::format("no sound, not even silence: {}", Mix_GetError()));
  }
  Mix_Init(MIX_INIT_OGG);
  Mix_AllocateChannels(Channels);
  Mix_SetPostMix(&Soften, nullptr);
}

void SoundDevice::Pause(bool isOn) {
  isOn ? Mix_Pause(-1) : Mix_Resume(-1);
  isOn ? Mix_PauseMusic() : Mix_ResumeMusic();
}

SoundDevice::~SoundDevice() {
  Mix_CloseAudio();
  Mix_Quit();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace Engine
