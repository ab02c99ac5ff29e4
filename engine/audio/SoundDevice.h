#pragma once

namespace Engine {

/// The loudspeakers, open while there are sounds that could play on them. Without a sound card everything plays in
/// silence, and takes its time all the same.
class SoundDevice {
public:
  static constexpr int Channels = 32;

  /// The device, open as long as anybody keeps it. Any thread may ask.
  static std::shared_ptr<SoundDevice> Open();

  SoundDevice();
  ~SoundDevice();
  SoundDevice(const SoundDevice&) = delete;
  SoundDevice& operator=(const SoundDevice&) = delete;

  /// Whatever plays stands still for as long as this is on.
  static void Pause(bool isOn);

  /// Why everything plays in silence; empty when it can be heard.
  const std::string& Problem() const { return _problem; }

private:
  std::string _problem;
};

}  // namespace Engine
