/*
 * Reads a single text by path, giving null when no file matches, and gathers a folder's texts by
 * loading each listed file through Assets.
 */
#include "engine/assets/TextAsset.h"

namespace Engine {

std::unique_ptr<TextAsset> ReadText(const AssetFiles& files, const std::string& path) {
  auto* file = files.Find(path, {".json", ".txt"});
  return file ? std::make_unique<TextAsset>(TextAsset{file->Name(), file->Read()}) : nullptr;
}

std::vector<const TextAsset*> LoadTexts(std::string_view folder) {
  std::vector<const TextAsset*> texts;
  for (auto* file : Assets::Files().List(folder, {".json", ".txt"}))
    texts.push_back(Assets::Load<TextAsset>(file->Path));
  return texts;
}

}  // namespace Engine
