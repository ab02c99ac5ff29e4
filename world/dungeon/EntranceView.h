#pragma once
#include "core/helpers/TriggerTracker.h"
#include "engine/scene/Optional.h"

namespace Features::Dungeon {

/// The way out of a room at either end of a dungeon. It lies beside the room's DungeonRoomView, with a trigger collider
/// where the hero leaves; the tracker's events tell who walks into it.
class EntranceView : public TriggerTracker {
public:
  /// Where the hero begins and where he looks. The last room of a dungeon needs none.
  const Transform* SpawnTransform() const { return _spawnTransform.Value().Get(); }

  RECORD(_spawnTransform)

private:
  Optional<Handle<Transform>> _spawnTransform;
};

}  // namespace Features::Dungeon
