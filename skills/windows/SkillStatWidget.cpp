/*
 * Writes a stat's values into one label, with the current level's value emphasised.
 */
#include "skills/windows/SkillStatWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Player::Skills::Views {

DESCRIBE(SkillStatWidget)

void SkillStatWidget::Setup(const std::string& name, std::vector<std::string> levelValues, int32_t selectedLevelIndex) {
  _name->Text = name;
  _levelValues = std::move(levelValues);
  // Equal values shrink to one: 5, 5, 5 becomes 5, while 5, 5, 6 stays whole. The list must not be
  // empty, because its front is read.
  if (std::ranges::count(_levelValues, _levelValues.front()) == std::ssize(_levelValues)) _levelValues.resize(1);
  UpdateSelection(selectedLevelIndex);
}

void SkillStatWidget::UpdateSelection(int32_t selectedLevelIndex) {
  // A single value stands for all levels, so index 2 becomes 0 and highlights it, while -1 stays
  // and highlights nothing.
  if (_levelValues.size() == 1) selectedLevelIndex = std::min(selectedLevelIndex, 0);
  std::string text;
  for (int32_t level = 0; const std::string& value : _levelValues) {
    if (level > 0) text += "  /  ";
    text += level++ == selectedLevelIndex ? fmt::format("<b><color={}>{}</color></b>", _selectedColor, value) : value;
  }
  _values->Text = text;
}

}  // namespace Features::Player::Skills::Views
