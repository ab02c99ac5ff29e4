#pragma once
#include "engine/render/text/FontFace.h"
#include "engine/render/text/RichText.h"

namespace Engine {

class AssetFiles;

/// A family of faces that writes every letter: upright and bold, and others that help out with letters it lacks.
///
/// It is loaded by the path of its upright face, "Fonts/Main". The bold face lies beside it, "-Bold" added to its
/// name, and the helpers of all fonts lie in "Fonts/Helpers".
class Font {
public:
  /// A bold face may be missing; the upright one then stands in for it.
  Font(std::shared_ptr<const FontFace> regular, std::shared_ptr<const FontFace> bold,
       std::vector<std::shared_ptr<const FontFace>> fallbacks = {});

  static std::unique_ptr<Font> Read(const AssetFiles& files, const std::string& path);

  /// The face that writes a letter in a style. A letter that no face has shows the family's own empty box.
  const FontFace& Choose(char32_t codePoint, FontStyle style) const;

  const FontFace& Regular() const { return *_regular; }

private:
  std::shared_ptr<const FontFace> _regular;
  std::shared_ptr<const FontFace> _bold;
  std::vector<std::shared_ptr<const FontFace>> _fallbacks;
};

}  // namespace Engine
