#pragma once
#include "engine/assets/Assets.h"

namespace Engine {

/// A text file of the content, such as a configuration document, unparsed.
struct TextAsset {
  std::string Name;  // of the file, without its extension
  std::string Text;
};

std::unique_ptr<TextAsset> ReadText(const AssetFiles& files, const std::string& path);

/// All texts of a folder and of the folders in it, in order of path.
std::vector<const TextAsset*> LoadTexts(std::string_view folder);

}  // namespace Engine
