#pragma once
#include "skills/learning/SkillModel.h"

namespace Features::Player::Skills::Model {

/// Every skill that the hero can learn, and the points that he has left for it.
class IReadOnlySkillsModel {
public:
  virtual ~IReadOnlySkillsModel() = default;

  /// In the order of the configuration; they stay the same while the scene is open.
  virtual const std::vector<std::shared_ptr<IReadOnlySkillModel>>& Skills() const = 0;
  virtual const IReadOnlyReactiveValue<int32_t>& SkillPoints() const = 0;
};

}  // namespace Features::Player::Skills::Model
