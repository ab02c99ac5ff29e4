/*
 * Reads a material from JSON: the member "shader" names the shader, and each other member becomes
 * a value under its own name. ReadValue picks the value's type from the JSON kind and, for text,
 * from the first character.
 */
#include "engine/render/Material.h"

#include "engine/assets/Assets.h"
#include "engine/base/Json.h"

namespace Engine {

namespace {

/// Magenta fallback for a missing texture.
const TextureData& MissingTexture() {
  static const TextureData texture(1, 1, Pixel{255, 0, 255, 255});
  return texture;
}

MaterialValues::Value ReadValue(Json json) {
  switch (json.GetKind()) {
    case Json::Kind::Flag:
      return json.AsFlag();
    case Json::Kind::Number:
      return static_cast<float>(json.AsNumber());
    case Json::Kind::List: {
      // Components that the list lacks stay 0 and those after the fourth are ignored: [1, 2]
      // becomes (1, 2, 0, 0).
      Vector4 vector(0);
      int index = 0;
      for (Json number : json)
        if (index < 4) vector[index++] = static_cast<float>(number.AsNumber());
      return vector;
    }
    default:
      break;
  }
  std::string_view text = json.AsText();
  if (text.starts_with('#')) return ParseColor(text).ToVector();
  const TextureData* texture = Assets::Load<TextureData>(text);
  // The fallback is a static object, so its address stays valid for as long as materials use it.
  return Texture(texture ? texture : &MissingTexture());
}

}  // namespace

std::unique_ptr<Material> ReadMaterial(const AssetFiles& files, const std::string& path) {
  const AssetFile* file = files.Find(path, {".material.json"});
  // A missing file gives null, while a file without a shader throws a JsonError.
  if (!file) return nullptr;
  JsonDocument document(file->Read());
  std::optional<Json> shader = document.Root().Find("shader");
  if (!shader) throw JsonError("the material names no shader");
  auto material = std::make_unique<Material>(std::string(shader->AsText()));
  for (Json member : document.Root())
    if (member.Name() != "shader") material->Set(PropertyId(member.Name()), ReadValue(member));
  return material;
}

}  // namespace Engine
