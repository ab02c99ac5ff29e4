#pragma once
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/MeshFilter.h"

namespace Features::Dungeon {

/// A box in which enemies may appear, by its middle and its half size. It is seen from the room's place and does not
/// turn with the dungeon.
struct SpawnBox {
  Vector3 Center{0};
  Vector3 Extents{1};
  RECORD(Center, Extents)
};

/// The top component of a room's template: what dungeons need to know of it.
///
/// A room fills one cell of the grid with its middle at the origin. Neighbours are welded together along the vertices
/// of their floors. What lies in the layer "Plants" is for show: nobody walks on it or around it.
class DungeonRoomView : public Component {
public:
  /// The floor.
  MeshFilter& Main() const { return *_main; }
  const MeshRenderer& MainRenderer() const { return *_mainRenderer; }

  const std::vector<SpawnBox>& SpawnBounds() const { return _spawnBounds; }
  const std::vector<Handle<Light>>& Lights() const { return _lights; }
  /// Places for the things of quests.
  const std::vector<Handle<Transform>>& CustomInteractablesPositions() const { return _customInteractablesPositions; }

  // Places for one thing each; a room may have none.
  const Transform* Chest() const { return _chestPosition.Value().Get(); }
  const Transform* Portal() const { return _portalPosition.Value().Get(); }
  const Transform* NextDungeonEntrance() const { return _nextDungeonEntrancePosition.Value().Get(); }
  /// Where the portal home stands: in the room's middle when it has no place.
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
