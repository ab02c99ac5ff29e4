#pragma once
#include "core/container/Container.h"
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"

namespace Features {

/// An empty scene with the unit and combat services, without the rest of the game. A derived class registers the
/// configurations and whatever else it needs. Services are built lazily. The random seed is fixed.
class UnitsScene {
public:
  template <class T>
  T& Get() {
    return _container.Resolve<T>();
  }

  static void Run(float seconds);

protected:
  UnitsScene();
  ~UnitsScene();

  /// The game's own document of this name.
  template <class T>
  static T LoadConfig(const char* name) {
    Core::JsonSerializationService json;
    return Core::ConfigurationService(json).LoadConfig<T>(name);
  }

  Core::Container _container;
};

}  // namespace Features
