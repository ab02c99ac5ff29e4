#include "engine/render/text/Font.h"

#include "engine/assets/AssetFiles.h"

namespace Engine {

Font::Font(std::shared_ptr<const FontFace> regular, std::shared_ptr<const FontFace> bold,
           std::vector<std::shared_ptr<const FontFace>> helpers)
    : _regular(std::move(regular)), _bold(bold ? std::move(bold) : _regular), _helpers(std::move(helpers)) {}

std::unique_ptr<Font> Font::Read(const AssetFiles& files, const std::string& path) {
  auto read = [](const AssetFile* file) -> std::shared_ptr<const FontFace> {
    if (!file) return nullptr;
    std::string bytes = file->Read();
    return std::make_shared<FontFace>(std::vector<uint8_t>(bytes.begin(), bytes.end()));
  };
  std::shared_ptr<const FontFace> regular = read(files.Find(path, {".ttf", ".otf"}));
  if (!regular) return nullptr;
  std::vector<std::shared_ptr<const FontFace>> helpers;
  for (const AssetFile* file : files.List("Fonts/Helpers", {".ttf", ".otf"})) helpers.push_back(read(file));
  return std::make_unique<Font>(regular, read(files.Find(path + "-Bold", {".ttf", ".otf"})), std::move(helpers));
}

const FontFace& Font::Choose(char32_t letter, FontStyle style) const {
  const FontFace& own = Has(style, FontStyle::Bold) ? *_bold : *_regular;
  if (own.Has(letter)) return own;
  for (auto& helper : _helpers)
    if (helper->Has(letter)) return *helper;
  return own;
}

}  // namespace Engine
