/*
 * Keeps a list of the enabled listeners and picks the one with the highest creation number, so
 * enabling an older one again doesn't take over from a newer one.
 */
#include "engine/audio/AudioListener.h"

#include "engine/base/Describe.h"

namespace Engine {

DESCRIBE(AudioListener)

namespace {

std::vector<const AudioListener*> active;
uint64_t made = 0;

}  // namespace

const AudioListener* AudioListener::Current() {
  auto last = std::ranges::max_element(active, {}, &AudioListener::_number);
  return last != active.end() ? *last : nullptr;
}

void AudioListener::Created() { _number = ++made; }

void AudioListener::Enabled() { active.push_back(this); }

void AudioListener::Disabled() { std::erase(active, this); }

}  // namespace Engine
