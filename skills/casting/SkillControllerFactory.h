#pragma once
#include "core/container/Container.h"
#include "skills/casting/ISkillController.h"

namespace Features::Player::Skills {

/// Creates a skill's controller from the id in its config. To add a skill, write a class and add a line to one of the
/// two tables in the .cpp.
class SkillControllerFactory {
public:
  explicit SkillControllerFactory(Container& container) : _container(container) {}
  virtual ~SkillControllerFactory() = default;

  // Both throw when there is no such controller of that kind.
  virtual std::unique_ptr<IActiveSkillController> MakeActive(const Text& controllerId) const;
  virtual std::unique_ptr<IPassiveSkillController> MakePassive(const Text& controllerId) const;

  /// All controller ids of a type, for callers that try each of them.
  static std::vector<Text> ControllerIds(SkillType type);

private:
  Container& _container;
};

}  // namespace Features::Player::Skills
