#pragma once
#include "engine/assets/Assets.h"
#include "Rules.h"

namespace ContentCheck {

/// Loads an asset as the game does. A missing or broken one is reported as a problem at `place`.
template <class T>
const T* Load(std::string_view path, const std::string& place, Problems& problems) {
  const T* asset = nullptr;
  try {
    asset = Assets::Load<T>(path);
    Expect(problems, asset, "{}: there is no {}", place, path);
  } catch (const std::exception& failure) {
    problems.push_back(fmt::format("{}: {}", place, failure.what()));
  }
  return asset;
}

}  // namespace ContentCheck
