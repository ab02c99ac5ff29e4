/*
 * Describes the entrance component, whose one recorded field is its spawn point.
 */
#include "world/dungeon/EntranceView.h"

#include "engine/scene/PartField.h"

DESCRIBE(Features::Dungeon::EntranceView)
