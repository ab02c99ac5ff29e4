#pragma once
#include "core/helpers/TriggerTracker.h"
#include "engine/scene/Optional.h"

namespace Features::Dungeon {

/// The doorway of the room at either end of a dungeon. It is on the same object as the room's DungeonRoomView, with a
/// trigger collider where the hero leaves; the tracker's events report what enters it.
class EntranceView : public TriggerTracker {
public:
  /// Where the hero begins and where he looks. The last room of a dungeon needs none.
  const Transform* SpawnTransform() const { return _spawnTransform.Value().Get(); }

  RECORD(_spawnTransform)

private:
  Optional<Handle<Transform>> _spawnTransform;
};

}  // namespace Features::Dungeon
