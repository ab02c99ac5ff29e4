#pragma once
#include "ui/builder/WidgetBase.h"
#include "ui/controls/AdvancedButton.h"

namespace Features::Player {

using UIControls::AdvancedButton;

/// A button of the action bar, with its icon.
class ActionWidget : public Component {
public:
  AdvancedButton& Button() const { return *_button; }
  Image& Icon() const { return *_icon; }

  RECORD(_button, _icon)

private:
  Handle<AdvancedButton> _button;
  Handle<Image> _icon;
};

/// The button of one active skill.
class SkillSlotWidget : public Component {
public:
  Image& Icon() const { return *_icon; }
  /// Covers the icon as far as the skill still has to cool down.
  Image& Cooldown() const { return *_cooldown; }
  AdvancedButton& Button() const { return *_button; }
  /// Shown while the hero's skills are forbidden.
  SceneObject& MutedRoot() const { return *_mutedRoot; }

  /// Greys the icon of a skill that the hero cannot use now.
  void SetAvailable(bool isAvailable);

  RECORD(_icon, _cooldown, _button, _mutedRoot)

private:
  Handle<Image> _icon;
  Handle<Image> _cooldown;
  Handle<AdvancedButton> _button;
  Handle<SceneObject> _mutedRoot;
  std::optional<bool> _isAvailable;
};

/// The buttons for the player's other thumb.
class ActionsButtonsReferenceContainer : public UIBuilder::WidgetBase {
public:
  ActionWidget& AttackAction() const { return *_attackAction; }
  ActionWidget& InteractionAction() const { return *_interactionAction; }
  const std::vector<Handle<SkillSlotWidget>>& SpellActions() const { return _spellActions; }

  /// Releases the buttons when a window or a dialog hides them.
  void OnHidden() override;

  RECORD(_attackAction, _spellActions, _interactionAction)

private:
  Handle<ActionWidget> _attackAction;
  std::vector<Handle<SkillSlotWidget>> _spellActions;
  Handle<ActionWidget> _interactionAction;
};

}  // namespace Features::Player
