/*
 * Opens a sound as music to learn its length, and decodes it again as a whole chunk when it isn't
 * longer than LongestSound.
 */
#include "engine/audio/AudioClip.h"

#include "engine/audio/DecodedClip.h"

namespace Engine {

namespace {

constexpr float LongestSound = 15;  // seconds; what is longer counts as music

SDL_RWops* Reader(const std::string& bytes) { return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())); }

}  // namespace

AudioClip::AudioClip(std::string bytes) : _decoded(std::make_unique<Decoded>()) {
  _decoded->Bytes = std::move(bytes);
  _decoded->Music = Mix_LoadMUS_RW(Reader(_decoded->Bytes), 1);
  if (!_decoded->Music) throw std::runtime_error(fmt::format("no readable sound: {}", Mix_GetError()));
  // An unknown length is reported as -1; it becomes 0 and so counts as short.
  _length = static_cast<float>(std::max(Mix_MusicDuration(_decoded->Music), 0.0));
  if (_length > LongestSound) return;

  Mix_FreeMusic(std::exchange(_decoded->Music, nullptr));
  _decoded->Sound = Mix_LoadWAV_RW(Reader(_decoded->Bytes), 1);
  if (!_decoded->Sound) throw std::runtime_error(fmt::format("no readable sound: {}", Mix_GetError()));
  _decoded->Bytes = {};
}

// Defined here because unique_ptr needs the complete Decoded to delete it.
AudioClip::~AudioClip() = default;

}  // namespace Engine
