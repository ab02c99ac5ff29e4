/*
 * Turns the words of the command line into an Options value. Parse walks through the words once:
 * it takes an option's name, then as many further words as that option needs, and the small
 * readers above it turn text into numbers or a graphics level. Whatever they can't read ends the
 * parsing with std::invalid_argument, so a caller gets complete options or none.
 */
#include "wiring/Options.h"

#include "engine/base/ReadNumber.h"
#include "engine/platform/Application.h"

namespace Wiring {
namespace {

template <class T>
T NeedNumber(std::string_view text) {
  if (auto number = Engine::ReadNumber<T>(text)) return *number;
  throw std::invalid_argument(fmt::format("\"{}\" is no number that fits here", text));
}

/// Numbers with a separator between them: "1280x720", "0 2 -5 10 0".
template <class T>
std::vector<T> ReadNumbers(std::string_view text, char separator, size_t count) {
  std::vector<T> numbers;
  while (!text.empty()) {
    // Without a further separator, find returns npos and the piece runs to the end. "1280x720"
    // gives end 4, pushes 1280 and drops five characters; "720" then gives end 3 and is dropped
    // whole, which ends the loop.
    size_t end = std::min(text.find(separator), text.size());
    numbers.push_back(NeedNumber<T>(text.substr(0, end)));
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  if (numbers.size() != count) throw std::invalid_argument(fmt::format("{} numbers are expected", count));
  return numbers;
}

Rendering::GraphicsLevel ReadLevel(std::string_view text) {
  if (text == "low") return Rendering::GraphicsLevel::Low;
  if (text == "medium") return Rendering::GraphicsLevel::Medium;
  if (text == "high") return Rendering::GraphicsLevel::High;
  throw std::invalid_argument("the quality is low, medium or high");
}

}  // namespace

const char* const Options::HelpText = R"(Starts the game.

  --picture NAME FILE   render a scene, an object template or a gallery view to a PNG file; needs no display
    --at SECONDS          run the scene for this long first
    --size 1280x720       the image size in pixels
    --camera "X Y Z PITCH YAW"
                          the camera's position in metres and rotation in degrees
  --list                list the names of the gallery views
  --scene NAME          open one scene without the rest of the game
  --quality LEVEL       the graphics level for --picture and --scene: low, medium or high (the default)
  --seconds N           quit after N seconds
  --step S              use a fixed time step of S seconds per frame instead of the wall clock
  --seed N              seed the random number generator
  --data DIR            the assets folder
  --user DIR            the folder for the settings, the saved profile and the log
)";

Options Options::Parse(std::span<const std::string_view> arguments) {
  Options options;
  options.User = Engine::Application::DefaultUserFolder("game");
  size_t at = 0;
  std::string_view name;
  // Takes the next word as it is, even one that begins with dashes, so "--scene --list" asks for a
  // scene called "--list". If the words run out, the message names the option that lacks them,
  // because name still holds it.
  auto next = [&]() -> std::string_view {
    if (at == arguments.size()) throw std::invalid_argument(fmt::format("{} needs more words", name));
    return arguments[at++];
  };
  // Options of a picture need --picture before them: "--at 3 --picture A a.png" throws.
  auto picture = [&]() -> Core::PictureOrder& {
    if (!options.Picture) throw std::invalid_argument("this belongs behind --picture NAME FILE");
    return *options.Picture;
  };

  while (at < arguments.size()) {
    name = next();
    if (name == "--data") {
      // Replaces the default folder and an earlier --data.
      options.Data = {next()};
    } else if (name == "--user") {
      options.User = next();
    } else if (name == "--seconds") {
      options.Seconds = NeedNumber<float>(next());
    } else if (name == "--step") {
      options.Step = NeedNumber<float>(next());
      if (*options.Step <= 0) throw std::invalid_argument("a step takes some time");
    } else if (name == "--seed") {
      options.Seed = NeedNumber<uint64_t>(next());
    } else if (name == "--scene") {
      options.Scene = next();
    } else if (name == "--picture") {
      std::string_view what = next(), file = next();
      // A second --picture starts over, with the size, time and camera of the first one gone.
      options.Picture.emplace();
      options.Picture->Name = what;
      options.Picture->File = file;
    } else if (name == "--at") {
      picture().At = NeedNumber<float>(next());
    } else if (name == "--size") {
      auto size = ReadNumbers<int>(next(), 'x', 2);
      if (size[0] < 1 || size[1] < 1) throw std::invalid_argument("a picture has one point at least");
      picture().Size = {size[0], size[1]};
    } else if (name == "--quality") {
      options.Quality = ReadLevel(next());
    } else if (name == "--camera") {
      auto pose = ReadNumbers<float>(next(), ' ', 5);
      picture().Camera = {{pose[0], pose[1], pose[2]}, pose[3], pose[4]};
    } else if (name == "--list") {
      options.List = true;
    } else if (name == "--help") {
      options.Help = true;
    } else {
      throw std::invalid_argument(fmt::format("{} is unknown; --help lists what is there", name));
    }
  }
  // Waits until all words are read, so --seed works on either side of --picture. Without --seed
  // the picture keeps its own default.
  if (options.Picture) options.Picture->Seed = options.Seed.value_or(options.Picture->Seed);
  return options;
}

}  // namespace Wiring
