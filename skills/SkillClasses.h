#pragma once

namespace Features::Player::Skills {

/// Registers this folder's component classes, so that object templates can name them.
void AddSkillClasses();

}  // namespace Features::Player::Skills
