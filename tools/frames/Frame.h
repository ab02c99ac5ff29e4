#pragma once
#include "Picture.h"

namespace Art {

/// A sprite that is put together from layers, each drawn over the one before. A layer is a line of its source: what is
/// done, the shape that it is done to (see Shape), and colours from the palette.
///
///   plate   fills the shape: "color A to B" from top to bottom, "bevel W" makes its edge catch the light from above,
///           "grain G" gives it the grain of wood along its edge
///   rim     the same for a band of "thick W" inside the edge
///   shade   darkens or colours from the edge inwards, over "reach W"
///   shadow  the same from the edge outwards, "drop Y" lower
///
/// All take "alpha A".
class Frame {
public:
  /// From the line "sprite NAME size W H border B", with one number for all borders or left, bottom, right and top.
  explicit Frame(const Line& line);

  const std::string& Name() const { return _name; }
  const std::vector<float>& Border() const { return _border; }
  Picture& Pixels() { return _picture; }

  void AddLayer(const Line& line, const Palette& palette);

private:
  std::string _name;
  glm::vec2 _size;
  std::vector<float> _border;
  Picture _picture;
};

}  // namespace Art
