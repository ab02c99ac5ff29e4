#pragma once
#include "engine/assets/Atlas.h"

namespace Core {

/// Loads content for services by its path: templates by the class of their root component, sprites, sounds, models.
/// Everything loaded is cached, so asking again costs next to nothing.
class ResourcesService {
public:
  /// Logs and returns null when there is nothing of this kind at the path.
  template <class T>
  const T* LoadResource(std::string_view path) const {
    return Assets::Load<T>(path);
  }

  /// The same for what the game cannot do without. Throws when there is nothing.
  template <class T>
  const T& NeedResource(std::string_view path) const {
    if (const T* resource = LoadResource<T>(path)) return *resource;
    throw std::runtime_error(fmt::format("{} is missing", path));
  }

  /// The sprites of an atlas by their names. Throws when there is no such atlas.
  std::map<std::string, const Sprite*> GetAtlasIconsCache(std::string_view path) const;
};

}  // namespace Core
