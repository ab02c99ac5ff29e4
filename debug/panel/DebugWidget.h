#pragma once
#include "debug/panel/DebugWidgetSettings.h"
#include "debug/panel/SlidingPanel.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/TextField.h"
#include "engine/ui/controls/Toggle.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Debug {

class DebugChestGenerator;
class DebugDungeon;
class DebugEnemyGenerator;
class DebugEquipmentGenerator;
class DebugExperience;
class DebugImmortal;
class DebugStats;

/// The testers' panel. Its switches persist across scenes and restarts.
class DebugWidget : public UIBuilder::WidgetBase {
public:
  struct SetupData {
    DebugImmortal& Immortal;
    DebugStats& Stats;
    DebugDungeon& Dungeon;
    DebugChestGenerator& Chests;
    DebugEquipmentGenerator& Equipment;
    DebugEnemyGenerator& Enemies;
    DebugExperience& Experience;
    SceneObject& FrameCounter;  // shown while the panel is open
    SceneObject& LogConsole;    // the same, if the tester has switched it on
  };

  void Setup(const SetupData& setupData);

  RECORD(_slidingPanel, _logButton, _immortalToggle, _immortalMercsToggle, _dungeonInputField, _dungeonButton,
         _chestInputField, _chestButton, _speedToggle, _damageToggle, _equipmentRarityDropdown,
         _equipmentLevelInputField, _equipmentInputField, _equipmentButton, _unitAIInputField, _unitCountInputField,
         _unitInputField, _unitButton, _experienceInputField, _experienceButton)

protected:
  void Update() override;

private:
  void SetupToggles();
  void SetupPlaces();
  void SetupEquipment();
  void SetupUnits();
  void SetupExperience();

  /// Initializes a control from a setting, and saves the setting when the control changes.
  template <class TControl, class T>
  void Bind(TControl& control, T& setting);
  /// The same for a toggle, which also switches a cheat.
  void Bind(Toggle& toggle, bool& setting, const std::function<void(bool)>& cheat);

  /// Shows or hides the frame counter; hiding also closes the log console.
  void ShowTools(bool areShown);

  Handle<SlidingPanel> _slidingPanel;
  Handle<Button> _logButton;
  Handle<Toggle> _immortalToggle;
  Handle<Toggle> _immortalMercsToggle;
  Handle<Toggle> _speedToggle;
  Handle<Toggle> _damageToggle;
  Handle<TextField> _dungeonInputField;
  Handle<Button> _dungeonButton;
  Handle<TextField> _chestInputField;
  Handle<Button> _chestButton;
  Handle<DropDown> _equipmentRarityDropdown;
  Handle<TextField> _equipmentLevelInputField;
  Handle<TextField> _equipmentInputField;
  Handle<Button> _equipmentButton;
  Handle<TextField> _unitInputField;
  Handle<TextField> _unitAIInputField;
  Handle<TextField> _unitCountInputField;
  Handle<Button> _unitButton;
  Handle<TextField> _experienceInputField;
  Handle<Button> _experienceButton;

  std::optional<SetupData> _data;
  DebugWidgetSettings _settings;
  Subscriptions _subscriptions;
};

}  // namespace Features::Debug
