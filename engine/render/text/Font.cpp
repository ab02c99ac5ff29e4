#include "engine/render/text/Font.h"

namespace Engine {

Font::Font(std::shared_ptr<const FontFace> regular, std::shared_ptr<const FontFace> bold,
           std::vector<std::shared_ptr<const FontFace>> helpers)
    : _regular(std::move(regular)), _bold(bold ? std::move(bold) : _regular), _helpers(std::move(helpers)) {}

const FontFace& Font::Choose(char32_t letter, FontStyle style) const {
  const FontFace& own = Has(style, FontStyle::Bold) ? *_bold : *_regular;
  if (own.Has(letter)) return own;
  for (auto& helper : _helpers)
    if (helper->Has(letter)) return *helper;
  return own;
}

}  // namespace Engine
