/*
 * Loads the faces of a font family and picks one for each character. Read gathers the files and
 * the constructor fills in a missing bold face, so Choose can rely on both faces being set.
 */
#include "engine/render/text/Font.h"

#include "engine/assets/AssetFiles.h"

namespace Engine {

// _regular is initialized before _bold, so the fallback reads the member and not the moved-from
// parameter.
Font::Font(std::shared_ptr<const FontFace> regular, std::shared_ptr<const FontFace> bold,
           std::vector<std::shared_ptr<const FontFace>> fallbacks)
    : _regular(std::move(regular)), _bold(bold ? std::move(bold) : _regular), _fallbacks(std::move(fallbacks)) {}

std::unique_ptr<Font> Font::Read(const AssetFiles& files, const std::string& path) {
  auto read = [](const AssetFile* file) -> std::shared_ptr<const FontFace> {
    if (!file) return nullptr;
    std::string bytes = file->Read();
    return std::make_shared<FontFace>(std::vector<uint8_t>(bytes.begin(), bytes.end()));
  };
  std::shared_ptr<const FontFace> regular = read(files.Find(path, {".ttf", ".otf"}));
  // Only the regular face is required.
  if (!regular) return nullptr;
  std::vector<std::shared_ptr<const FontFace>> fallbacks;
  for (const AssetFile* file : files.List("Fonts/Helpers", {".ttf", ".otf"})) fallbacks.push_back(read(file));
  return std::make_unique<Font>(regular, read(files.Find(path + "-Bold", {".ttf", ".otf"})), std::move(fallbacks));
}

const FontFace& Font::Choose(char32_t codePoint, FontStyle style) const {
  // A bold character missing from the bold face goes to the fallbacks, not to the regular face.
  const FontFace& own = Has(style, FontStyle::Bold) ? *_bold : *_regular;
  if (own.Has(codePoint)) return own;
  for (auto& fallback : _fallbacks)
    if (fallback->Has(codePoint)) return *fallback;
  return own;
}

}  // namespace Engine
