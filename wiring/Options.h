#pragma once
#include "core/pictures/Pictures.h"
#include "rendering/GraphicsLevel.h"

namespace Wiring {

/// What the command line asks for.
struct Options {
  std::vector<std::filesystem::path> Data{"assets"};  // of two files with one path the first folder's counts
  std::filesystem::path User;                         // where the game keeps its own files
  std::optional<float> Seconds;                       // end after so many seconds of the game
  std::optional<float> Step;                          // let every frame take so long, and wait for no clock
  std::optional<uint64_t> Seed;
  std::string Scene;  // open this scene alone, without the game around it
  std::optional<Core::PictureOrder> Picture;
  Rendering::GraphicsLevel Quality = Rendering::GraphicsLevel::High;  // of pictures and scenes without the game
  bool List = false;
  bool Help = false;

  /// Whether somebody sits before the screen and wants to play.
  bool IsPlayed() const { return !Picture && !Seconds && !List && !Help; }

  static const char* const HelpText;

  /// Fails with a sentence for the player when he asks for something unknown.
  static Options Parse(std::span<const std::string_view> arguments);
};

}  // namespace Wiring
