#pragma once
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Player::Skills::Views {

/// One stat of a skill, with its value at each level. The current level's value is highlighted.
class SkillStatWidget : public Component {
public:
  /// `selectedLevelIndex` is the skill's level minus 1, so -1 for a skill that isn't learned yet.
  void Setup(const std::string& name, std::vector<std::string> levelValues, int32_t selectedLevelIndex);
  void UpdateSelection(int32_t selectedLevelIndex);

  RECORD(_name, _values, _selectedColor)

private:
  Handle<TextLabel> _name;
  Handle<TextLabel> _values;
  std::string _selectedColor;

  std::vector<std::string> _levelValues;  // a single entry when all levels have the same value
};

}  // namespace Features::Player::Skills::Views
