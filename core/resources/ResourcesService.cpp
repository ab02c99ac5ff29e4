/*
 * Indexes an atlas's sprites by name.
 */
#include "core/resources/ResourcesService.h"

#include "core/container/Service.h"

namespace Core {

std::map<std::string, const Sprite*> ResourcesService::GetAtlasIconsCache(std::string_view path) const {
  std::map<std::string, const Sprite*> icons;
  // The map holds addresses, not copies. emplace keeps the first of two sprites with equal names.
  for (const Sprite& sprite : NeedResource<Atlas>(path).Sprites()) icons.emplace(sprite.Name, &sprite);
  return icons;
}

}  // namespace Core

template struct Core::Service<Core::ResourcesService>;
