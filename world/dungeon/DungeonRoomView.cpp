/*
 * Looks up the floor's renderer once on creation, so the floor must be set by then; the portal
 * fallback relies on it.
 */
#include "world/dungeon/DungeonRoomView.h"

#include "engine/scene/PartField.h"

namespace Features::Dungeon {

DESCRIBE(SpawnBox)
DESCRIBE(DungeonRoomView)

void DungeonRoomView::Created() { _mainRenderer = _main->GetObject().Get<MeshRenderer>(); }

Vector3 DungeonRoomView::TownPortalPosition() const {
  return Portal() ? Portal()->Position() : MainRenderer().WorldBounds().Center;
}

}  // namespace Features::Dungeon
