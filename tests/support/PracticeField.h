#pragma once
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "UnitsScene.h"

namespace Features {

/// The practice field without a player, for the game's own units.
class PracticeField : public UnitsScene {
public:
  PracticeField();

protected:
  /// The game's own document of this name.
  template <class T>
  static T LoadConfig(const char* name) {
    Core::JsonSerializationService json;
    return Core::ConfigurationService(json).LoadConfig<T>(name);
  }
};

}  // namespace Features
