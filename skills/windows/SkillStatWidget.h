#pragma once
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Player::Skills::Views {

/// One number of a skill, as it is at each level: the present one is bright.
class SkillStatWidget : public Component {
public:
  /// The index is the level below its first one, so -1 for a skill that was not learned yet.
  void Setup(const std::string& name, std::vector<std::string> levelValues, int32_t selectedLevelIndex);
  void UpdateSelection(int32_t selectedLevelIndex);

  RECORD(_name, _values, _selectedColor)

private:
  Handle<TextLabel> _name;
  Handle<TextLabel> _values;
  std::string _selectedColor;

  std::vector<std::string> _levelValues;  // just one when the level changes nothing
};

}  // namespace Features::Player::Skills::Views
