#pragma once
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/MeshFilter.h"

namespace Features::Dungeon {

/// A box in which enemies may spawn, by its centre and half size. It is relative to the room's position and does not
/// rotate with the dungeon.
struct SpawnBox {
  Vector3 Center{0};
  Vector3 Extents{1};
  RECORD(Center, Extents)
};

/// The root component of a room's template: what the dungeon services need to know of the room.
///
/// A room fills one cell of the grid with its centre at the origin. Neighbours are welded together along the vertices
/// of their floors. Objects in the layer "Plants" are decoration: units neither walk on them nor around them.
class DungeonRoomView : public Component {
public:
  /// The floor.
  MeshFilter& Main() const { return *_main; }
  const MeshRenderer& MainRenderer() const { return *_mainRenderer; }

  const std::vector<SpawnBox>& SpawnBounds() const { return _spawnBounds; }
  const std::vector<Handle<Light>>& Lights() const { return _lights; }
  /// Spawn points for quest interactables.
  const std::vector<Handle<Transform>>& CustomInteractablesPositions() const { return _customInteractablesPositions; }

  // Optional spawn points; null when the room has none.
  const Transform* Chest() const { return _chestPosition.Value().Get(); }
  const Transform* Portal() const { return _portalPosition.Value().Get(); }
  const Transform* NextDungeonEntrance() const { return _nextDungeonEntrancePosition.Value().Get(); }
  /// The position of the town portal: the room's centre when it has no portal spawn point.
  Vector3 TownPortalPosition() const;

  RECORD(_main, _spawnBounds, _chestPosition, _portalPosition, _nextDungeonEntrancePosition, _lights,
         _customInteractablesPositions)

protected:
  void Created() override;

private:
  Handle<MeshFilter> _main;
  Handle<MeshRenderer> _mainRenderer;
  std::vector<SpawnBox> _spawnBounds;
  Optional<Handle<Transform>> _chestPosition;
  Optional<Handle<Transform>> _portalPosition;
  Optional<Handle<Transform>> _nextDungeonEntrancePosition;
  std::vector<Handle<Light>> _lights;
  std::vector<Handle<Transform>> _customInteractablesPositions;
};

}  // namespace Features::Dungeon
