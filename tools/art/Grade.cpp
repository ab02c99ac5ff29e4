#include "Grade.h"

namespace Art {

namespace {

constexpr int Steps = 16;
constexpr float Gamma = 2.2f;

glm::vec3 AsWritten(LinearColor light) { return glm::pow(light, glm::vec3(1 / Gamma)); }

float Brightness(glm::vec3 color) { return glm::dot(color, glm::vec3(0.299f, 0.587f, 0.114f)); }

/// Gives a colour the hue of another one and leaves it as bright as it was.
glm::vec3 Lean(glm::vec3 color, glm::vec3 hue, float share) {
  return glm::mix(color, hue * (Brightness(color) / std::max(Brightness(hue), 0.01f)), share);
}

glm::vec3 Change(const Line& line, const Palette& palette, glm::vec3 color) {
  float bright = Brightness(color);
  if (line.Is("contrast")) return (color - 0.42f) * line.Number(1) + 0.42f;
  if (line.Is("colorful")) return glm::mix(glm::vec3(bright), color, line.Number(1));
  if (line.Is("shadows"))
    return Lean(color, AsWritten(palette.Find(line.Word(1), line)), line.Number(2) * (1 - bright));
  if (line.Is("lights")) return Lean(color, AsWritten(palette.Find(line.Word(1), line)), line.Number(2) * bright);
  line.Fail("unknown in a grade");
}

}  // namespace

Picture PaintGrade(const std::vector<Line>& lines, const Palette& palette) {
  Picture table(Steps * Steps, Steps, glm::vec4(0, 0, 0, 1));
  for (int blue = 0; blue < Steps; blue++)
    for (int green = 0; green < Steps; green++)
      for (int red = 0; red < Steps; red++) {
        glm::vec3 color = glm::vec3(red, green, blue) / static_cast<float>(Steps - 1);
        for (const Line& line : lines) color = glm::clamp(Change(line, palette, color), 0.0f, 1.0f);
        table.At(blue * Steps + red, Steps - 1 - green) = glm::vec4(glm::pow(color, glm::vec3(Gamma)), 1);
      }
  return table;
}

}  // namespace Art
