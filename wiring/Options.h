#pragma once
#include "core/pictures/Pictures.h"
#include "rendering/GraphicsLevel.h"

namespace Wiring {

/// The parsed command line.
struct Options {
  std::vector<std::filesystem::path> Data{"assets"};  // for a path in several folders, the first wins
  std::filesystem::path User;                         // the folder for settings, profile and log
  std::optional<float> Seconds;                       // quit after this many seconds
  std::optional<float> Step;                          // a fixed frame time, instead of the wall clock
  std::optional<uint64_t> Seed;
  std::string Scene;  // open this scene alone, without the game around it
  std::optional<Core::PictureOrder> Picture;
  Rendering::GraphicsLevel Quality = Rendering::GraphicsLevel::High;  // of pictures and scenes without the game
  bool List = false;
  bool Help = false;

  /// Whether this is an interactive session.
  bool IsPlayed() const { return !Picture && !Seconds && !List && !Help; }

  static const char* const HelpText;

  /// Throws std::invalid_argument, with a message for the user, for an unknown or malformed option.
  static Options Parse(std::span<const std::string_view> arguments);
};

}  // namespace Wiring
