#pragma once
#include "Mesh.h"

namespace Art {

/// An image with linear colours and alpha, row 0 at the top.
class Picture {
public:
  Picture(int width, int height, glm::vec4 fill = glm::vec4(0))
      : _width(width), _height(height), _pixels(static_cast<size_t>(width) * height, fill) {}

  int Width() const { return _width; }
  int Height() const { return _height; }
  glm::vec4& At(int x, int y) { return _pixels[static_cast<size_t>(y) * _width + x]; }
  /// Alpha-blends another image over this one.
  void Draw(const Picture& other, int left, int top);
  void Save(const std::string& file) const;

private:
  int _width, _height;
  std::vector<glm::vec4> _pixels;
};

/// An orthographic view of a model. Yaw 0 sees its front, 90 its right side.
struct View {
  float Yaw = 25, Pitch = 18;
  Vector3 Centre{0, 0.9f, 0};
  float Height = 2;       // metres from the lower to the upper edge
  int Samples = 2;        // per side of a pixel
  bool Ground = false;    // catches the shadow
  glm::vec3 Outline{-1};  // colour of a line around the figure, none if negative
};

/// The rotation of a camera with this view: its z axis points into the image.
Quaternion ViewTurn(const View& view);

/// Ray-traces a model with the game's lighting: a warm sun with a shadow, a cool sky, a soft rim light.
Picture Paint(const Mesh& mesh, const View& view, int width, int height);

}  // namespace Art
