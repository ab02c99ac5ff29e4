#pragma once
#include "engine/assets/Atlas.h"

namespace Core {

/// Gives services the content by its path: templates by the class of their top component, sprites, sounds, models. What
/// was loaded once is kept, so asking again costs next to nothing.
class ResourcesService {
public:
  /// None, with a line in the log, when there is nothing of this kind at the path.
  template <class T>
  const T* LoadResource(std::string_view path) const {
    return Assets::Load<T>(path);
  }

  /// The same for what the game cannot do without. Fails when there is nothing.
  template <class T>
  const T& NeedResource(std::string_view path) const {
    if (const T* resource = LoadResource<T>(path)) return *resource;
    throw std::runtime_error(fmt::format("{} is missing", path));
  }

  /// The sprites of an atlas by their names. Fails when there is no such atlas.
  std::map<std::string, const Sprite*> GetAtlasIconsCache(std::string_view path) const;
};

}  // namespace Core
