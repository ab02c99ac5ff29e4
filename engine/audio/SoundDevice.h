#pragma once

namespace Engine {

/// The audio device, open while there are sounds that could play on it. Without a sound card everything plays silently,
/// and still takes its normal time.
class SoundDevice {
public:
  static constexpr int Channels = 32;

  /// The shared device, open as long as a pointer to it exists. Thread-safe.
  static std::shared_ptr<SoundDevice> Open();

  SoundDevice();
  ~SoundDevice();
  SoundDevice(const SoundDevice&) = delete;
  SoundDevice& operator=(const SoundDevice&) = delete;

  /// Pauses or resumes all playback.
  static void Pause(bool isOn);

  /// Why everything plays in silence; empty when it can be heard.
  const std::string& Problem() const { return _problem; }

private:
  std::string _problem;
};

}  // namespace Engine
