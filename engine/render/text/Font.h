#pragma once
#include "engine/render/text/FontFace.h"
#include "engine/render/text/RichText.h"

namespace Engine {

class AssetFiles;

/// A font family: a regular and a bold face, and fallback faces for the characters they lack.
///
/// It is loaded by the path of its regular face, "Fonts/Main". The bold face has the same path plus "-Bold", and the
/// fallbacks of all fonts are in "Fonts/Helpers".
class Font {
public:
  /// If `bold` is null, the regular face is used for it.
  Font(std::shared_ptr<const FontFace> regular, std::shared_ptr<const FontFace> bold,
       std::vector<std::shared_ptr<const FontFace>> fallbacks = {});

  static std::unique_ptr<Font> Read(const AssetFiles& files, const std::string& path);

  /// The face for a code point in a style. If no face has it, returns the family's own, which draws its missing-glyph
  /// box.
  const FontFace& Choose(char32_t codePoint, FontStyle style) const;

  const FontFace& Regular() const { return *_regular; }

private:
  std::shared_ptr<const FontFace> _regular;
  std::shared_ptr<const FontFace> _bold;
  std::vector<std::shared_ptr<const FontFace>> _fallbacks;
};

}  // namespace Engine
