#pragma once

namespace Features::Player::Skills {

/// Makes the components of this folder known to templates.
void AddSkillClasses();

}  // namespace Features::Player::Skills
