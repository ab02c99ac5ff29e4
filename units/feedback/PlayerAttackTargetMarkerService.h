#pragma once

namespace Features::Player {

/// Stands for a mark on the enemy whom the hero strikes. The game shows none.
class PlayerAttackTargetMarkerService {};

}  // namespace Features::Player
