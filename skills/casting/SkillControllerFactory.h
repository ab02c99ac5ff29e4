#pragma once
#include "core/container/Container.h"
#include "skills/casting/ISkillController.h"

namespace Features::Player::Skills {

/// Makes what a skill does, by the name that its configuration gives. A new skill is a class and a line in one of the
/// two tables.
class SkillControllerFactory {
public:
  explicit SkillControllerFactory(Container& container) : _container(container) {}
  virtual ~SkillControllerFactory() = default;

  // Each fails when there is no such skill of this kind.
  virtual std::unique_ptr<IActiveSkillController> MakeActive(const Text& controllerId) const;
  virtual std::unique_ptr<IPassiveSkillController> MakePassive(const Text& controllerId) const;

  /// All names, for whoever wants to try each of them.
  static std::vector<Text> ControllerIds(SkillType type);

private:
  Container& _container;
};

}  // namespace Features::Player::Skills
