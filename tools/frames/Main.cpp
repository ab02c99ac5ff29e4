#include <fstream>
#include <iostream>

#include "Frame.h"

/// Draws every sprite of the interface: frames SOURCES OUTPUT
int main(int count, char** arguments) try {
  if (count != 3) throw std::invalid_argument("frames SOURCES OUTPUT");
  std::filesystem::path sources = arguments[1], output = arguments[2];
  std::filesystem::create_directories(output);
  Art::SourceReader reader(sources.string());
  std::vector<Art::Line> colors = reader.Read("Palette.txt");
  for (Art::Line& line : reader.Read("Interface/Colors.txt")) colors.push_back(std::move(line));
  Art::Palette palette(colors);

  std::vector<Art::Frame> frames;
  for (const auto& file : std::filesystem::directory_iterator(sources / "Interface")) {
    if (file.path().extension() != ".frames") continue;
    for (const Art::Line& line : reader.Read("Interface/" + file.path().filename().string())) {
      if (line.Is("sprite")) {
        frames.emplace_back(line);
        if (std::ranges::count(frames, frames.back().Name(), &Art::Frame::Name) > 1) line.Fail("the name is taken");
      } else if (frames.empty()) {
        line.Fail("a layer before the first sprite");
      } else {
        frames.back().AddLayer(line, palette);
      }
    }
  }

  std::string borders;
  for (Art::Frame& frame : frames) {
    frame.Pixels().Save((output / (frame.Name() + ".png")).string());
    if (!frame.Border().empty())
      borders +=
          fmt::format("{}  \"{}\": [{}]", borders.empty() ? "" : ",\n", frame.Name(), fmt::join(frame.Border(), ", "));
  }
  std::ofstream(output / "Borders.json") << "{\n" << borders << "\n}\n";
} catch (const std::exception& failure) {
  std::cerr << failure.what() << "\n";
  return 1;
}
