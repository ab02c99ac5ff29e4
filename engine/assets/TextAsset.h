#pragma once
#include "engine/assets/Assets.h"

namespace Engine {

/// A text of the content, such as a configuration document, as it stands in its file.
struct TextAsset {
  std::string Name;  // of the file, without its ending
  std::string Text;
};

std::unique_ptr<TextAsset> ReadText(const AssetFiles& files, const std::string& path);

/// All texts of a folder and of the folders in it, in order of path.
std::vector<const TextAsset*> LoadTexts(std::string_view folder);

}  // namespace Engine
