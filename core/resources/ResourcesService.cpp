#include "core/resources/ResourcesService.h"

#include "core/container/Service.h"

namespace Core {

std::map<std::string, const Sprite*> ResourcesService::GetAtlasIconsCache(std::string_view path) const {
  const Atlas* atlas = LoadResource<Atlas>(path);
  if (!atlas) throw std::runtime_error(fmt::format("there is no atlas at {}", path));
  std::map<std::string, const Sprite*> icons;
  for (const Sprite& sprite : atlas->Sprites()) icons.emplace(sprite.Name, &sprite);
  return icons;
}

}  // namespace Core

template struct Core::Service<Core::ResourcesService>;
